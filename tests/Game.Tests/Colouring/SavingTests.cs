using System.Numerics;
using Engine;
using Orvane;
using Orvane.Data;
using Orvane.Painting;
using Orvane.Persistence;
using Orvane.UI;
using Tests;
using Wrenfield.CloudSaving.API;
using Wrenfield.Core;

namespace Game.Tests.Colouring;

/// <summary>Leaves a painted page by "done" and by "back", with and without room on the disk.</summary>
public sealed class SavingTests : IDisposable
{
    const string Page = "princess_quellin.Pack1.quellin";

    readonly TestApp test = new(types => GameTypes.Register(new TypeRegistry()), null, TestApp.BuiltIn);
    readonly TestScreen window;
    readonly PaintingManager manager;
    readonly ColouringScreen screen;
    readonly PageSaver saver;

    public SavingTests()
    {
        window = new TestScreen(test.App);
        ServiceContainer.AddService<IPersistenceService>(PersistenceService.Instance);
        ServiceContainer.AddService<IOrvaneDataService>(OrvaneDataService.Instance);
        test.Open("PaintingPlayground");
        test.Step();
        manager = test.App.Scenes.Find<PaintingManager>()!;
        screen = new SceneObject("Screen").Add<ColouringScreen>();
        var page = new PaintingSceneInputData { stickerID = Page, lineArtTexture = test.App.Assets.Load<Texture>(Sticker.LineArtPath) };
        saver = new PageSaver(screen, manager, page, new SceneObject("Done", rect: true).Add<Button>());
    }

    static IRuntimeStickerData Sticker => OrvaneDataService.Instance.GetStickerData(Page)!;

    public void Dispose()
    {
        window.Dispose();
        test.Dispose();
    }

    [Fact]
    public void Done_keeps_upright_images_once_and_asks_for_the_reward()
    {
        FillFace();
        saver.OnConfirmButton();
        saver.GoBack();
        saver.OnConfirmButton();
        manager.Undo();         // neither reaches the page that is being saved
        manager.ClearAll();
        Finish();
        saver.OnConfirmButton();
        Assert.Equal(["ColorStickerMenu"], screen.Asked);
        Assert.True(Sticker.WasColored);

        foreach (var (kind, side, hasLines) in new[] { (StickerImageType.UserColor, 1024, false), (StickerImageType.UserComposite, 1024, true), (StickerImageType.UserUI_512, 512, true) })
        {
            var image = Texture.Decode(File.ReadAllBytes(DataServiceExtensions.GetFullUserImagePath(Page, kind)));
            Assert.Equal(new Vector2(side), image.Size);
            AssertNear("#E4572E", image.GetPixel(side / 2, side * 60 / 100));
            AssertNear("#FFFFFF", image.GetPixel(side / 2, side * 40 / 100));
            Assert.Equal(hasLines, Enumerable.Range(0, side).Any(y => image.GetPixel(side / 2, y).R < .4f));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Back_saves_only_a_page_that_was_touched(bool touched)
    {
        if (touched)
        {
            FillFace();
            manager.Undo();
        }
        saver.GoBack();
        Finish();
        Assert.Equal(["back"], screen.Asked);
        Assert.Equal(touched, File.Exists(DataServiceExtensions.GetFullUserImagePath(Page, StickerImageType.UserColor)));
    }

    [Fact]
    public void One_image_that_cannot_be_written_keeps_the_page_open_until_the_second_back()
    {
        Directory.CreateDirectory(DataServiceExtensions.GetFullUserImagePath(Page, StickerImageType.UserComposite));
        FillFace();
        saver.GoBack();
        Finish();
        Assert.Empty(screen.Asked);
        Assert.False(Sticker.WasColored);
        Assert.Contains("Could not save user image!", test.Complaints);

        saver.GoBack();
        Assert.Equal(["back"], screen.Asked);
    }

    [Theory]
    [InlineData("-xx-x-", "021345")]        // only the first run of columns
    [InlineData("--xxxx", "015432")]
    [InlineData("------", "012345")]
    [InlineData("-xx-", null)]
    public void What_the_mask_marks_is_mirrored_within_itself(string marks, string? expected)
    {
        var input = new Texture(6, 1, [.. Enumerable.Range(0, 6).SelectMany(x => new byte[] { (byte)x, 0, 0, 255 })]);
        var mask = new Texture(marks.Length, 1, [.. marks.SelectMany(m => new byte[] { 0, (byte)(m == 'x' ? 1 : 0), 0, 255 })]);
        var result = PaintingSaveUtility.MirrorTexture(input, mask);
        Assert.Equal(expected, result == null ? null : string.Concat(result.Pixels.ToArray().Where((_, i) => i % 4 == 0)));
    }

    void FillFace()
    {
        (manager.SelectedLayerData, manager.LayerColor) = (new LayerData { layerType = LayerType.FillTool }, Color.Parse("#E4572E"));
        var layer = manager.CreateDrawLayer()!;
        manager.AddLayerToUndo(layer);
        layer.AddPoint(new PointData(new(.5f, .55f), 1));
        manager.DrawLayer(layer);
    }

    void Finish() => test.Until(() => !saver.IsSaving);

    /// <summary>A JPEG keeps a flat colour to within one step.</summary>
    static void AssertNear(string expected, Color color) => Assert.InRange(Vector4.Distance(Color.Parse(expected).Vector, color.Vector) * 255, 0, 1.8f);

    sealed class ColouringScreen : CanvasController
    {
        public List<string> Asked { get; } = [];

        public override void ShowMenu(UIMenuStates.MenuState newTargetState, bool immediate) => Asked.Add(newTargetState.ToString());
        public override void OnBack() => Asked.Add("back");
    }
}
