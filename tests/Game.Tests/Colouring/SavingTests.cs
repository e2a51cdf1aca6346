/*
 * Paints into a real painting scene, saves through PageSaver and reads the kept images back, and
 * tests the mirroring within a mask on rows of pixels. The constructor registers the services,
 * opens the scene and lets one step pass before it looks up the PaintingManager, on which the
 * saver is then built. Fill paints through that same manager, so a later Save finds the new paint.
 */
using System.Reactive.Threading.Tasks;

namespace Game.Tests.Colouring;

/// <summary>What is kept of a painted page, and when.</summary>
public sealed class SavingTests : IDisposable
{
    const string Page = "princess_quellin.Pack1.quellin";

    readonly TestApp test = new(types => GameTypes.Register(new TypeRegistry()), null, TestApp.BuiltIn);
    readonly TestScreen window;
    readonly PaintingManager manager;
    readonly PageSaver saver;

    public SavingTests()
    {
        window = new TestScreen(test.App);
        // Both services are registered before the scene opens, so that its objects can find them
        // from the start.
        ServiceContainer.AddService<IPersistenceService>(PersistenceService.Instance);
        ServiceContainer.AddService<IOrvaneDataService>(OrvaneDataService.Instance);
        test.Open("PaintingPlayground");
        test.Step();
        manager = test.App.Scenes.Find<PaintingManager>()!;
        saver = new PageSaver(manager,
            new PaintingSceneInputData { stickerID = Page, lineArtTexture = test.App.Assets.Load<Texture>(Sticker.LineArtPath) });
    }

    /// <summary>
    /// Asked for again at each use, so a check made after a save reads the record as the data
    /// service then gives it.
    /// </summary>
    static IRuntimeStickerData Sticker => OrvaneDataService.Instance.GetStickerData(Page)!;

    public void Dispose()
    {
        window.Dispose();
        test.Dispose();
    }

    [Fact]
    public void A_save_keeps_upright_images_and_records_the_progress()
    {
        // One fill goes near the middle and one into a corner, leaving an unpainted part between
        // them that must stay white.
        Fill(new Vector2(.5f, .55f));
        Fill(new Vector2(.05f));
        Assert.True(test.Wait(saver.Save()).IsSaved);
        Assert.False(saver.HasUnsavedPaint);
        Assert.True(Sticker is { WasColored: true, WasRecentlyColored: true });

        foreach (var (kind, side, hasLines) in new[] { (StickerImageType.UserColor, 1024, false), (StickerImageType.UserComposite, 1024, true), (StickerImageType.UserUI_512, 512, true) })
        {
            var image = Texture.Decode(File.ReadAllBytes(DataServiceExtensions.GetFullUserImagePath(Page, kind)));
            Assert.Equal(new Vector2(side), image.Size);
            // In an image of 1024 the rows 614 and 409 mirror each other, so an upside-down
            // picture would swap paint and white. The allowed distance of 1.8 lies just above
            // 1.73, the square root of 3, which is all three colour channels off by one step.
            AssertNear("#E4572E", image.GetPixel(side / 2, side * 60 / 100));
            AssertNear("#FFFFFF", image.GetPixel(side / 2, side * 40 / 100));
            AssertNear("#E4572E", image.GetPixel(side / 20, side / 20));
            // The paint's red is 228 / 255, about .89, and white's is 1, so a value below .4 in
            // the middle column can only come from the line art.
            Assert.Equal(hasLines, Enumerable.Range(0, side).Any(y => image.GetPixel(side / 2, y).R < .4f));
        }
        var sticker = test.Wait(OrvaneDataService.Instance.TryLoadSticker(Page, StickerImageType.UserUI_512).ToTask())!;
        // 512 / 20 is 25, so the file itself has paint at this point, yet the loaded sticker must
        // be white there; the point at 60 percent, row 307, keeps its colour.
        AssertNear("#FFFFFF", sticker.GetPixel(25, 25));
        AssertNear("#E4572E", sticker.GetPixel(256, 307));
    }

    [Fact]
    public void New_paint_is_saved_also_when_the_earlier_one_can_not_be_looked_at()
    {
        var painting = new Texture(1024, 1024);
        // Disposed before it is handed over, so Begin gets an earlier painting whose pixels can't
        // be read; the save must still succeed.
        painting.Dispose();
        saver.Begin(painting);
        Fill(new Vector2(.05f));
        Assert.True(test.Wait(saver.Save()).IsSaved);
    }

    /// <summary>
    /// In "-xx-x-" columns 1 and 2 change places and the lone mark at 4 moves nothing, which gives
    /// 021345. No marks leave the row as it is, and a mask of another width than the input gives
    /// null.
    /// </summary>
    [Theory]
    [InlineData("-xx-x-", "021345")]        // only the first run of columns
    [InlineData("--xxxx", "015432")]
    [InlineData("------", "012345")]
    [InlineData("-xx-", null)]
    public void What_the_mask_marks_is_mirrored_within_itself(string marks, string? expected)
    {
        // Each pixel carries its column number in red, so joining each fourth byte of the result
        // spells out the new order; the mask's marks sit in green.
        var input = new Texture(6, 1, [.. Enumerable.Range(0, 6).SelectMany(x => new byte[] { (byte)x, 0, 0, 255 })]);
        var mask = new Texture(marks.Length, 1, [.. marks.SelectMany(m => new byte[] { 0, (byte)(m == 'x' ? 1 : 0), 0, 255 })]);
        var result = DataServiceExtensions.MirrorTexture(input, mask);
        Assert.Equal(expected, result == null ? null : string.Concat(result.Pixels.ToArray().Where((_, i) => i % 4 == 0)));
    }

    /// <summary>
    /// Takes a place as fractions of the page: .05 covers pixel 51 of 1024. Tool and colour are set
    /// on the manager first, as CreateDrawLayer is given neither, and the layer joins the undo list
    /// before it is drawn.
    /// </summary>
    void Fill(Vector2 place)
    {
        (manager.SelectedLayerData, manager.LayerColor) = (new LayerData { layerType = LayerType.FillTool }, Color.Parse("#E4572E"));
        var layer = manager.CreateDrawLayer()!;
        manager.AddLayerToUndo(layer);
        layer.AddPoint(new PointData(place, 1));
        manager.DrawLayer(layer);
    }

    /// <summary>A JPEG keeps a flat colour to within one step.</summary>
    static void AssertNear(string expected, Color color) =>
        Assert.InRange(Vector4.Distance(Color.Parse(expected).Vector, color.Vector) * 255, 0, 1.8f);
}
