namespace Orvane.Playset.Glimmerholt;

/// <summary>
/// The snow bear's sack. Open, it is seen from near and shows what the bear has taken off; what is pressed goes back on,
/// and what had to make room comes out of the sack in its place.
/// </summary>
public sealed class SnowmanEquipInteraction : Component, IChecked
{
    const float FlightSeconds = .3f, BetweenPieces = .1f;

    static readonly Vector3[] piecePositions = [new(7, 7, 0), new(0, 7, 0), new(-7, 7, 0), new(7, 0, 0), new(0, 0, 0), new(-7, 0, 0)];

    public SceneObject bag = null!;
    public TappableInteractable? trigger;

    /// <summary>Says that the sack is empty.</summary>
    public TriggerableSquash squash = null!;
    public Camera snoCam = null!;

    /// <summary>What carries the pieces that are shown.</summary>
    public SceneObject equipmentPivot = null!;

    /// <summary>Behind each piece that is shown; its first child spins.</summary>
    public Template tappableChildTemplate = null!;

    /// <summary>Put before the main camera while the sack is open, so that nobody taps what lies behind.</summary>
    public Template collider = null!;

    /// <summary>How long a unit between the pieces is on this stage.</summary>
    public float unit = 1;

    /// <summary>Where a press counts: wherever these are seen at that moment.</summary>
    readonly Dictionary<Collider, TappableInteractable> tappableRects = [];
    Snowman snowman = null!;
    SceneObject? mainCamCollider;
    Routine? moving;
    int closedLayer;

    public bool InteractionActive { get; private set; }

    CameraController? View => App.Scenes.Find<CameraController>();

    public void OnTapped()
    {
        Object.Sounds?.Play("tap_sack");
        if (!InteractionActive && (snowman.UnequippedPieces.Count == 0 || View is { IsFree: false }))
        {
            squash.Trigger();
            return;
        }
        InteractionActive = !InteractionActive;
        if (InteractionActive)
        {
            View?.PauseTouchMovement(this);
        }
        else
        {
            View?.ResumeTouchMoevement(this);
        }
        StopRoutine(moving);
        moving = StartRoutine(InteractionActive ? OpenBag() : CloseBag());
    }

    public IEnumerator OpenBag()
    {
        Clear();
        mainCamCollider?.Destroy();
        mainCamCollider = Camera.Main is { } eye ? collider.Instantiate(eye.Object) : null;
        mainCamCollider?.ActiveSelf = true;
        mainCamCollider?.Layer = 0;
        Object.Sounds?.Play("open_sack");
        snoCam.Object.ActiveSelf = true;
        bag.Layer = snoCam.Object.Layer;
        bag.Transform.ShakeScale(.25f, Vector3.One).Then(() => bag.Transform.ScaleTo(1.25f, .5f));
        yield return Wait.Seconds(FlightSeconds);

        var shown = snowman.UnequippedPieces.Take(piecePositions.Length).ToArray();     // a press may change the list meanwhile
        for (int i = 0; i < shown.Length; i++)
        {
            Object.Sounds?.Play("item_swap");
            MovePieceToSelectionPos(shown[i], i, createRect: true);
            yield return Wait.Seconds(BetweenPieces);
        }
        if (bag.Get<Collider>() is { } sack && bag.Get<TappableInteractable>() is { } tappable)
        {
            tappableRects[sack] = tappable;
        }
    }

    public IEnumerator CloseBag()
    {
        tappableRects.Clear();
        foreach (var piece in equipmentPivot.Children.ToArray())
        {
            Object.Sounds?.Play("item_swap");
            piece.Transform.MoveInWorldTo(bag.Transform.WorldPosition, FlightSeconds);
            piece.Transform.ScaleTo(0, FlightSeconds);
            yield return Wait.Seconds(BetweenPieces);
        }
        yield return Wait.Seconds(FlightSeconds);
        Clear();
        bag.Transform.ScaleTo(bag.Transform.Scale with { X = 1 }, .5f);
        snoCam.Object.ActiveSelf = false;
        bag.Layer = closedLayer;
        mainCamCollider?.Destroy();
        mainCamCollider = null;
    }

    public void MovePieceToSelectionPos(CostumePiece piece, int posIdx, bool createRect)
    {
        var preview = piece.Copy(equipmentPivot);
        preview.Transform.WorldPosition = bag.Transform.WorldPosition;
        preview.Transform.Scale = Vector3.Zero;
        preview.Transform.WorldTurn = Quaternion.Identity;      // a card has its face towards the viewer already
        var marker = tappableChildTemplate.Instantiate(preview);
        var tappable = marker.Get<TappableInteractable>()!;
        tappable.Tapped.AddListener(() => OnPieceTapped(piece, preview, posIdx));
        preview.Layer = marker.Layer = snoCam.Object.Layer;
        preview.Transform.MoveTo(piecePositions[posIdx] * unit, FlightSeconds);
        preview.Transform.ScaleTo(1, FlightSeconds).Then(() =>
        {
            if (createRect && InteractionActive)
            {
                tappableRects[marker.Get<Collider>()!] = tappable;
            }
        });
        marker.Children[0].Transform.TurnBy(new Vector3(0, 0, 100), 1).Repeated(-1, Repeat.Further);
    }

    public void OnPieceTapped(CostumePiece piece, SceneObject previewObj, int posIdx)
    {
        Object.Sounds?.Play("item_swap");
        Object.Sounds?.Play("equip");
        var takenOff = snowman.EquipPiece(piece);
        CostumePiece.Poof(previewObj);
        CostumePiece.Poof(piece.obj);
        foreach (var other in takenOff)
        {
            MovePieceToSelectionPos(other, posIdx, createRect: true);
        }
        previewObj.Destroy();
    }

    public void OnScreenPressed(TouchInfo touchInfo)
    {
        if (!InteractionActive)
        {
            return;
        }
        foreach (var (seen, tappable) in tappableRects.Where(rect => GUIRectWithObject(rect.Key.Bounds, snoCam)
            .Contains(touchInfo.currentPosition)).ToArray())
        {
            tappableRects.Remove(seen);
            tappable.OnTapped();
        }
    }

    /// <summary>The pixels that a box covers.</summary>
    public static Area GUIRectWithObject(Bounds bounds, Camera cam)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        for (int corner = 0; corner < 8; corner++)
        {
            var sign = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            var pixel = cam.WorldToScreen(bounds.Center + bounds.Extents * sign).AsVector2();
            (min, max) = (Vector2.Min(min, pixel), Vector2.Max(max, pixel));
        }
        return Area.Between(min, max);
    }

    public IEnumerable<string?> Problems(Assets content) =>
        new[] { "tap_sack", "open_sack", "item_swap", "equip" }.Select(sound => Object.Sounds?.Missing(sound));

    protected override void OnCreate()
    {
        snowman = App.Scenes.Find<SnowmanHuntSpawner>()!.snowman;
        closedLayer = bag.Layer;
        trigger?.Tapped.AddListener(OnTapped);
        GetService<IInputGestureService>()?.Pressed.AddListener(OnScreenPressed);
    }

    protected override void OnBegin() => App.Scenes.Find<PlaysetController>()?.StickerCreated.AddListener(MakeWay);

    protected override void OnTeardown()
    {
        GetService<IInputGestureService>()?.Pressed.RemoveListener(OnScreenPressed);
        mainCamCollider?.Destroy();
    }

    /// <summary>A sticker that comes from the side bar is placed in the castle, which has to be seen then.</summary>
    void MakeWay(StickerController sticker)
    {
        if (InteractionActive)
        {
            OnTapped();
        }
    }

    void Clear()
    {
        tappableRects.Clear();
        foreach (var piece in equipmentPivot.Children.ToArray())
        {
            piece.Destroy();
        }
    }
}
