using System.Numerics;
using Engine;
using Orvane;
using Orvane.Playset;
using Tests;

namespace Game.Tests.Playset;

/// <summary>A playset of the program's own content, opened by its real host. Make it inside the test: else the runner waits for pictures that nobody delivers any more.</summary>
public sealed class Visit : IDisposable
{
    public const string Savanna = "scn_kvr_Kavuro", ShowRoom = "ShowRoomPlayset";

    readonly TestApp test = new(GameTypes.Register, null, TestApp.BuiltIn);

    public Visit(string scene, int width = 1280, int height = 720)
    {
        App.Screen.Change(new Vector2(width, height), 1);
        GameLoader.InitializeGameLoader();
        test.Open(scene);
        Step(3);
    }

    public App App => test.App;
    public SceneObject this[string path] => App.Scenes.FindObject(path) ?? throw new InvalidOperationException($"there is no '{path}'");

    public void Step(int steps = 1) => test.Step(steps);
    public void Seconds(double seconds) => test.Seconds(seconds);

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
    public StickerController Seat(string slot)
    {
        var sticker = StickerFactory.CreateSticker("kelvaru.Pack1.zebra")!;
        sticker.InteractableController.SnapToInteractable(this[slot], playSound: false);
        sticker.InteractableController.RestOnInteractable();
        Step();
        return sticker;
    }

    /// <summary>Names of the clips that the players below an object sound now.</summary>
    public static string[] Sounds(SceneObject top) => [.. top.GetAllBelow<AudioSource>().Where(voice => voice.IsPlaying).Select(voice => voice.Clip!.Name)];

    public void Dispose() => test.Dispose();
}
