using System.Reactive.Linq;

namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// The mop in its bucket. Each dish that is cooked makes the floor dirtier, and the mop more restless; a tap on it leads to colouring the floor,
/// where all of that can be painted over. The dirt is part of the child's picture of the floor, so it stays.
/// </summary>
public sealed class MagicMopController : Component
{
    const float LiftSeconds = 3, BackSeconds = .5f;

    /// <summary>One for each step.</summary>
    public Texture[] dirtyTextures = [];
    public UserDrawing floorDrawing = null!;

    /// <summary>The same drawing again, on both sides of it.</summary>
    public Renderer[] floorCopies = [];
    public SceneObject mopObj = null!, mopHead = null!;
    public Particles? floorPoofFX, floorSparkleFX, mopTrailFX;

    /// <summary>Lays the dirt over the floor.</summary>
    public Material combineMat = null!;

    /// <summary>Seen from the bucket.</summary>
    public Vector3 mop_targetPos = new(1, -3.5f, 2.18f);

    TappableInteractable bucketTappable = null!;
    Vector3 mop_startPos, mop_startRot, mopHead_startLocalPos;
    Task<bool> saving = Task.FromResult(true);

    /// <summary>Steps since the room opened.</summary>
    int dirtIndex;
    int lifts;
    float timer;

    /// <summary>Since the child tapped the bucket it has turned to something else.</summary>
    bool isForgotten;
    IInputRaycastService? picking;

    Material Floor => floorDrawing.drawingRenderer!.OwnAt(floorDrawing.materialIndex);

    public void DirtyFloor()
    {
        timer = 0;
        if (App.HasWindow && dirtIndex < dirtyTextures.Length)
        {
            Soil(dirtyTextures[dirtIndex++]);
        }
    }

    protected override void OnCreate()
    {
        bucketTappable = Object.Get<TappableInteractable>()!;
        bucketTappable.Tapped.AddListener(() => StartRoutine(LiftMop()));
        picking = GetService<IInputRaycastService>();
        picking?.RaycastPressed.AddListener(OnPressed);
        (mop_startPos, mop_startRot, mopHead_startLocalPos) =
            (mopObj.Transform.WorldPosition, mopObj.Transform.WorldRotation, mopHead.Transform.Position);
    }

    protected override void OnTeardown() => picking?.RaycastPressed.RemoveListener(OnPressed);

    protected override void OnTick()
    {
        var picture = Floor.MainTexture;
        foreach (var copy in floorCopies.Where(copy => copy.Own.MainTexture != picture))
        {
            copy.Own.MainTexture = picture;
        }
        if (lifts > 0 || dirtIndex == 0)
        {
            return;
        }
        timer += App.Clock.Delta;
        float dirt = dirtIndex, swing = MathF.Sin(timer * dirt), strength = dirt / 3 * swing;
        var (mop, head) = (mopObj.Transform, mopHead.Transform);
        mop.WorldPosition = mop_startPos + new Vector3(-1, 1, 0) * (.0125f * dirt * PingPong(timer, 1));
        mop.WorldRotation = mop_startRot + dirt * new Vector3(swing, MathF.Sin(4 * timer * dirt), .2f * MathF.Sin(5 * timer * dirt));
        head.Position = mopHead_startLocalPos + new Vector3(0, .0125f * dirt + .025f * dirt * swing, 0);
        head.Rotation = head.Rotation with { Y = PingPong(timer, 30 * dirt) - 5 * dirt / 3 };
        head.Scale = new Vector3(1 - .05f * strength, 1 - .1f * strength, 1 - .1f * strength);
        Transform.Scale = Transform.Scale with { Y = 1 + .2f * strength };
    }

    static float PingPong(float value, float length) => length - MathF.Abs(value % (2 * length) - length);

    void OnPressed(SceneObject thing) => isForgotten = thing != Object;

    /// <summary>Up and down, and off to the floor's page, unless that would take the child away from what it does by now.</summary>
    IEnumerator LiftMop()
    {
        lifts++;
        isForgotten = false;
        mopTrailFX?.Play();
        floorSparkleFX?.Play();
        var mop = mopObj.Transform;
        var from = mop.Position;
        for (float share = 0; share < 1; share += App.Clock.Delta / LiftSeconds)
        {
            mop.Turn = Quaternion.Normalize(mop.Turn * Angles.ToTurn(new Vector3(0, 10 * share + 10, .5f)));
            mop.Position = Vector3.Lerp(from, mop_targetPos, share);
            isForgotten |= TouchHelpers.Fingers.Any(finger => App.Ui.IsPointerOverUi(finger.index));
            yield return null;
        }
        yield return saving;        // the page must open with the dirt that is seen here
        if (isForgotten || TouchHelpers.Fingers.Count > 0)
        {
            yield return PutBack(mop);
        }
        else
        {
            floorDrawing.OnTrigger();
        }
        lifts--;
    }

    IEnumerator PutBack(Transform mop)
    {
        var (from, turn) = (mop.WorldPosition, mop.Turn);
        mop.WorldRotation = mop_startRot;
        var rest = mop.Turn;
        for (float share = 0; share < 1 && lifts == 1; share += App.Clock.Delta / BackSeconds)
        {
            (mop.WorldPosition, mop.Turn) = (Vector3.Lerp(from, mop_startPos, share), Quaternion.Slerp(turn, rest, share));
            yield return null;
        }
        if (lifts == 1)
        {
            (mop.WorldPosition, mop.Turn) = (mop_startPos, rest);
        }
    }

    async void Soil(Texture dirt)
    {
        var picture = Combine(Floor.MainTexture, dirt);
        Floor.MainTexture = picture;
        floorPoofFX?.Play();
        var before = saving;
        saving = Save();
        Log.Detail("DIRTIED:" + await saving);

        async Task<bool> Save()
        {
            await before;
            var data = OrvaneDataService.Instance;
            return await data.SaveTogether(floorDrawing.stickerID, -1, new Dictionary<StickerImageType, Texture>
            {
                [StickerImageType.UserColor] = picture,
                [StickerImageType.UserComposite] = picture,
            }) is { } images && await data.TryUploadData(images);
        }
    }

    Texture Combine(Texture? floor, Texture dirt)
    {
        using var target = new RenderTexture(App.Gpu, dirt.Width, dirt.Height);
        var blend = combineMat.Copy();
        blend.MainTexture = floor;
        blend.Properties.Set("_SecTex", dirt);
        blend.Properties.Set("_FilTex", dirt);
        target.Begin();
        var corners = App.Gpu.Quads.Add(blend, null);
        corners[0] = new(new Vector3(0, 0, 0), new Vector2(0, 0), Color.White.Packed);
        corners[1] = new(new Vector3(0, 1, 0), new Vector2(0, 1), Color.White.Packed);
        corners[2] = new(new Vector3(1, 1, 0), new Vector2(1, 1), Color.White.Packed);
        corners[3] = new(new Vector3(1, 0, 0), new Vector2(1, 0), Color.White.Packed);
        target.End();
        return target.Read();
    }
}
