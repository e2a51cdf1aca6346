/*
 * Checks when pictures take and give up memory on the graphics card, and how they come back. The
 * tests make packed or unpacked textures, bind or draw them on a test screen, and then change
 * scene, destroy the user or make the unpacking fail. A Handle of 0 means that the card doesn't
 * hold the picture; pixels read back show whether it returned intact.
 */
using System.Numerics;

namespace EngineTests;

public class PictureMemoryTests
{
    [Fact]
    public void What_only_an_earlier_scene_has_drawn_leaves_the_card_and_comes_back_when_it_is_needed()
    {
        byte[] red = new Texture(1, 1, [255, 0, 0, 255]).EncodePng();
        using var test = new TestApp(null, null, TestApp.PackOf([("old.png", red), ("both.png", red), ("Scenes/Next.xml", "<Scene />"u8.ToArray())]));
        using var screen = new TestScreen(test.App);
        Texture old = test.App.Assets.Load<Texture>("old")!, both = test.App.Assets.Load<Texture>("both")!;
        old.Bind(screen.Gpu);
        both.Bind(screen.Gpu);

        test.Open("Next");
        // Only this picture is bound again after the scene change, which is what keeps it when the
        // unused are released.
        both.Bind(screen.Gpu);
        test.App.Assets.ReleaseUnused();

        Assert.Equal((false, true), (old.Handle != 0, both.Handle != 0));
        var page = new RenderTexture(screen.Gpu, 1, 1);
        // Copying needs the picture on the card again, so it has to be restored from its packed
        // file.
        page.Copy(old);
        Assert.Equal("#FF0000", page.GetPixel(0, 0).ToString());
    }

    [Theory]
    [InlineData("its scene")]
    [InlineData("what shows it")]
    public void A_picture_that_was_on_its_way_is_left_out_when_this_has_gone(string gone)
    {
        using var test = new TestApp(null, null, TestApp.PackOf([("late.png", new Texture(16, 16).EncodePng()), ("Scenes/Next.xml", "<Scene />"u8.ToArray()),
            ("Scenes/Old.xml", "<Scene><Object Name='Eye'><Camera /></Object><Object Name='Late'><SpriteRenderer Texture='late' /></Object></Scene>"u8.ToArray())]));
        using var screen = new TestScreen(test.App);
        test.Open("Old");
        // Looking at the scene starts the unpacking without drawing, so the picture can lose its
        // user while still on its way.
        test.App.SceneRenderer.Look();
        var late = test.App.Assets.Load<Texture>("late")!;
        Assert.False(late.Want(), "no worker was asked for it");
        if (gone == "its scene")
        {
            test.Open("Next");
        }
        else
        {
            test.App.Scenes.FindObject("Late")!.Destroy();
        }
        test.Step(2);
        // Waits for the worker, so that the check below sees a finished picture that was not sent,
        // and not merely a late one.
        test.Until(() => !late.IsComing);
        screen.Display.Draw();
        // The card must not have got it, yet Want is true: the pixels stay ready for a later user.
        Assert.Equal(0u, late.Handle);
        Assert.True(late.Want(), "its pixels are still there");
    }

    [Fact]
    public void What_is_done_to_the_users_picture_is_done_again_when_it_grows_and_never_harms_it()
    {
        byte[] red = new Texture(16, 16, [.. Enumerable.Repeat<byte[]>([255, 0, 0, 255], 16 * 16).SelectMany(pixel => pixel)]).EncodePng();
        using var test = new TestApp();
        using var screen = new TestScreen(test.App);
        var page = new RenderTexture(screen.Gpu, 1, 1);
        // The first finish paints everything white. The second throws, and the red picture must
        // then show unchanged.
        foreach (var (finish, colour) in new (Action<Span<byte>, int, int>, string)[]
        {
            ((pixels, _, _) => pixels.Fill(byte.MaxValue), "#FFFFFF"),
            ((_, _, _) => throw new InvalidDataException("no mask"), "#FF0000"),
        })
        {
            var shown = new Texture(1, 1);
            shown.Replace(Texture.Unpacked(red, 16, finish));
            // A span of 2 asks for no more than a drawing two pixels wide needs. The later Copy
            // needs the full 16, so the finish has to be applied a second time.
            shown.Bind(screen.Gpu, 0, new Vector2(2));
            Assert.Equal(colour, shown.GetPixel(0, 0).ToString());
            page.Copy(shown);       // takes the whole picture
            Assert.Equal(colour, page.GetPixel(0, 0).ToString());
        }
    }

    [Fact]
    public void A_picture_for_which_there_is_no_memory_is_missing_only_until_there_is_some()
    {
        using var test = new TestApp();
        using var screen = new TestScreen(test.App);
        bool isShort = false;
        new SceneObject("Eye").Add<Camera>();
        var thing = new SceneObject("Thing").Add<SpriteRenderer>();
        thing.Transform.Position = new Vector3(0, 0, 1);
        thing.Texture = new Texture(1, 1);
        // The finish reads isShort whenever it runs, so the flag decides for each unpacking
        // whether memory runs out or the picture turns white.
        thing.Texture.Replace(Texture.Unpacked(new Texture(64, 64).EncodePng(), 64,
            (pixels, _, _) => pixels.Fill(isShort ? throw new OutOfMemoryException() : byte.MaxValue)));
        // Packs the picture again, so that the next drawing has to unpack it and meets the
        // shortage.
        thing.Texture.Pack();
        isShort = true;
        test.App.TryStep(() => screen.Display.Draw());
        isShort = false;
        // Allows a few frames for recovery. White in the middle then proves that the failure was
        // not remembered for good.
        for (int i = 0; i < 3; i++)
        {
            test.App.TryStep(() => screen.Display.Draw());
        }
        Assert.Equal("#FFFFFF", screen.At(320, 200).ToString());
    }

    [Fact]
    public void What_a_worker_has_unpacked_goes_to_the_card_also_while_nobody_sees_it()
    {
        using var test = new TestApp();
        using var screen = new TestScreen(test.App);
        new SceneObject("Eye").Add<Camera>();
        var aside = new SceneObject("Aside").Add<SpriteRenderer>();
        // Far outside the camera's view, so drawing the sprite can't be what sends its picture to
        // the card.
        aside.Transform.Position = new Vector3(1000, 0, 10);
        aside.Texture = new Texture(1, 1);
        aside.Texture.Replace(Texture.Unpacked(new Texture(16, 16).EncodePng(), 16));
        screen.Display.Draw();
        Assert.NotEqual(0u, aside.Texture.Handle);
    }
}
