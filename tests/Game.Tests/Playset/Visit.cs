namespace Game.Tests.Playset;

/// <summary>
/// A playset of the program's own content, opened by its real host. Make it inside
/// the test: else the runner waits for pictures that nobody delivers any more.
/// </summary>
public sealed class Visit : IDisposable
{
    public const string Savanna = "scn_kvr_Kavuro", ShowRoom = "ShowRoomPlayset";

    /// <summary>The home draws its pictures ahead, for which a visit has no window.</summary>
    const string NoWindow = "nothing can be drawn without a window";

    readonly TestApp test = new(GameTypes.Register, null, TestApp.BuiltIn);

    /// <param name="date">The day on which it takes place, for what goes by the seasons.</param>
    public Visit(string scene, int width = 1280, int height = 720, DateTime? date = null)
    {
        if (date is { } day)
        {
            test.Time.Now = new DateTimeOffset(day, TimeSpan.Zero);
        }
        App.Screen.Change(new Vector2(width, height), 1);
        GameLoader.InitializeGameLoader();
        test.Open(scene);
        Step(3);
    }

    public App App => test.App;
    public IEnumerable<string> Complaints => test.Complaints;

    /// <summary>Words of the errors that belong to the test.</summary>
    public string[] Expected { get; set; } = [];

    public SceneObject this[string path] => App.Scenes.FindObject(path) ?? throw new InvalidOperationException($"there is no '{path}'");

    /// <summary>A visit to a playset of the catalogue.</summary>
    public static Visit To(string playset, int width = 1280, int height = 720, DateTime? date = null)
    {
        var visit = new Visit("ShowRoom", width, height, date);
        visit.Enter(playset);
        return visit;
    }

    /// <summary>Opens a playset as the play menu does, and waits until the flight is over and the side bar has come in.</summary>
    public void Enter(string playset)
    {
        App.Scenes.Load(WayToPlayset.Queue(OrvaneDataService.Instance.GetPlaysetData(playset)!));
        Seconds(6);
    }

    /// <summary>One finger, from here to there in a third of a second. What it lets go has a second to land.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        App.Touches.Down(0, from);
        Step();
        for (int i = 1; i <= 20; i++)
        {
            App.Touches.Move(0, Vector2.Lerp(from, to, i / 20f));
            Step();
        }
        App.Touches.Up(0, to);
        Seconds(1);
    }

    /// <summary>A new sticker, carried over a pixel and let go there. null when it is gone.</summary>
    public StickerController? Drop(string id, Vector2 pixel)
    {
        App.Touches.Down(0, App.Screen.Size - Vector2.One);
        Step();
        App.Touches.Move(0, pixel);
        Step();
        var sticker = StickerFactory.CreateSticker(id, new PointerEvent { Id = 0, Position = pixel })!;
        sticker.onRemoved += StickerFactory.RemoveSticker;
        App.Touches.Move(0, pixel + Vector2.One);
        Step(2);
        App.Touches.Up(0, pixel + Vector2.One);
        Step(2);
        Until(() => sticker is not { IsAlive: true, TransformController.Lerping: true });
        return sticker.IsAlive ? sticker : null;
    }

    /// <summary>One finger, down and up.</summary>
    public void Press(Vector2 pixel)
    {
        App.Touches.Down(0, pixel);
        Step(2);
        App.Touches.Up(0, pixel);
        Step();
    }

    /// <summary>An error that the program logs meanwhile fails the test, as it does in a play of the real program.</summary>
    public void Step(int steps = 1)
    {
        test.Step(steps);
        string[] errors = [.. test.Errors.Where(error => !error.Contains(NoWindow) && !Expected.Any(error.Contains))];
        Assert.True(errors.Length == 0, string.Join('\n', errors));
    }

    public void Seconds(double seconds) => Step((int)Math.Round(seconds * Clock.StepsPerSecond));

    /// <summary>Whether it is in view or not.</summary>
    public void Tap(string path)
    {
        this[path].Get<TappableInteractable>()!.OnTapped();
        Step();
    }

    public void Until(Func<bool> done)
    {
        for (int steps = 0; !done(); steps++)
        {
            Assert.True(steps < 30 * Clock.StepsPerSecond, "it never happened");
            Step();
        }
    }

    /// <summary>A new sticker, let go over a slot.</summary>
    public StickerController Seat(string slot, string guest = "kelvaru.Pack1.zebra")
    {
        var sticker = StickerFactory.CreateSticker(guest)!;
        sticker.InteractableController.SnapToInteractable(this[slot], playSound: false);
        sticker.InteractableController.RestOnInteractable();
        Step();
        return sticker;
    }

    /// <summary>Names of the clips that the players below an object sound now.</summary>
    public static string[] Sounds(SceneObject top) =>
        [.. top.GetAllBelow<AudioSource>().Where(voice => voice.IsPlaying).Select(voice => voice.Clip!.Name)];

    public void Dispose() => test.Dispose();
}
