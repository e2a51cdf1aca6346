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
        both.Bind(screen.Gpu);
        test.App.Assets.ReleaseUnused();

        Assert.Equal((false, true), (old.Handle != 0, both.Handle != 0));
        var page = new RenderTexture(screen.Gpu, 1, 1);
        page.Copy(old);
        Assert.Equal("#FF0000", page.GetPixel(0, 0).ToString());
    }
}
