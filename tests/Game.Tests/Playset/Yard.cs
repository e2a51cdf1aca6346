using static Orvane.Playset.LayerMaskIds;

namespace Game.Tests.Playset;

/// <summary>
/// The program's real services and stickers on a bare stage: a ground that ends at z = 8, a wall behind it, a bin and one finger.
/// Make it inside the test: the runner would wait for ever for pictures that a yard from its constructor is still loading.
/// </summary>
public sealed class Yard : IDisposable
{
    public const string Zebra = "kelvaru.Pack1.zebra", Turtle = "kelvaru.Pack1.turtle", Hat = "kelvaru.Pack1.party_hat", Bow = "kelvaru.Pack1.bow";

    readonly TestApp test = new(GameTypes.Register, null, TestApp.BuiltIn);
    Vector2 finger;

    public Yard()
    {
        GameLoader.InitializeGameLoader();
        ServiceContainer.AddService<IInputRaycastService>(new Orvane_InputRaycastService(GetService<IInputGestureService>()!));
        var eye = new SceneObject("Camera") { Tag = "MainCamera" };
        (eye.Transform.Position, eye.Transform.Rotation) = (new Vector3(0, 2.9f, -9.3f), new Vector3(8, 0, 0));
        eye.Add(new Camera { FieldOfView = 38 });
        Box(LayerMaskID.PLACEMENT_MESH, new Vector3(0, -.5f, 0), new Vector3(40, 1, 16));
        Wall = Box(LayerMaskID.COLLIDES_WITH_STICKER, new Vector3(0, 10, 7), new Vector3(40, 20, 1));
        new SceneObject("Bin").Add<RecyclingController>();
        StickerFactory.stickerScale = 1;
        PlaysetSaveManager.Instance.StartPlayset("yard");
    }

    public App App => test.App;
    public SceneObject Wall { get; }
    public static PlaysetSaveManager.PlaysetSave Save => PlaysetSaveManager.Instance.currentSave!;
    public static Vector2 Bin => new(60, 40);

    public static SceneObject Box(LayerMaskID layer, Vector3 middle, Vector3 size)
    {
        var box = new SceneObject("Box") { Layer = (int)layer };
        box.Transform.Position = middle;
        box.Add(new BoxCollider { Size = size });
        return box;
    }

    public static Vector2 Pixel(Vector3 place) => Camera.Main!.WorldToScreen(place).AsVector2();

    /// <summary>Where the finger is when it holds a sticker's foot at this place.</summary>
    public static Vector2 Holding(Vector3 foot) => Pixel(foot) - new Vector2(0, 100);

    public void Step(int steps = 1) => test.Step(steps);

    /// <summary>A new sticker on the finger, as the side bar hands it over.</summary>
    public StickerController PullOut(string id, Vector2 at)
    {
        App.Touches.Down(0, finger = new Vector2(1270, 710));
        Step();
        MoveTo(at, steps: 1);
        return Connected(StickerFactory.CreateSticker(id, new PointerEvent { Id = 0, Position = at })!);
    }

    public StickerController Put(string id, Vector3 foot)
    {
        var sticker = PullOut(id, Holding(foot));
        Release();
        return sticker;
    }

    public void Press(StickerController sticker)
    {
        App.Touches.Down(0, finger = Pixel(sticker.Transform.WorldPosition + new Vector3(0, sticker.TransformController.halfHeight * .8f, 0)));
        Step();
    }

    public void MoveTo(Vector2 place, int steps = 20)
    {
        var from = finger;
        for (int i = 1; i <= steps; i++)
        {
            App.Touches.Move(0, finger = Vector2.Lerp(from, place, i / (float)steps));
            Step();
        }
    }

    /// <summary>Waits until whatever falls has landed.</summary>
    public void Release(int wait = 90)
    {
        App.Touches.Up(0, finger);
        Step(wait);
    }

    public void Tap(StickerController sticker)
    {
        Press(sticker);
        Release(wait: 2);
    }

    /// <summary>Leaves, and comes back to what the save file holds.</summary>
    public StickerController?[] Reopen(params SceneObject[] slots)
    {
        test.Wait(PlaysetSaveManager.Instance.EndPlayset());
        App.Scenes.FindAll<StickerController>().ForEach(sticker => sticker.Object.Destroy());
        Step();
        var stickers =
            StickerFactory.CreateStickers(PlaysetSaveManager.Instance.StartPlayset("yard"), [.. slots.Select(s => (s.Get<ISlotInteractable>()!, s))]);
        Step(3);
        return [.. stickers.Select(sticker => sticker == null ? null : Connected(sticker))];
    }

    public void Dispose() => test.Dispose();

    static StickerController Connected(StickerController sticker)
    {
        sticker.onRemoved += StickerFactory.RemoveSticker;
        return sticker;
    }
}
