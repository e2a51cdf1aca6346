/*
 * Tests where a canvas puts its rects on the screen and which graphics a point there hits. Scenes
 * are written as inline XML, opened in a test app and then questioned through Screen.PlaceOf and
 * Ui.HitsAt. Canvases with and without a camera have to pass the same checks of place, scale and
 * hits.
 */
using System.Numerics;

namespace EngineTests;

public class CanvasTests
{
    static TestApp Open(string canvas, string camera = "")
    {
        var test = new TestApp(content: [("Scenes/Sheet.xml", $"""
            <Scene>
              <Object Name="UI Camera" Position="20 3 -7" Rotation="0 30 0">{camera}</Object>
              <Rect Name="Sheet">{canvas}
                <Rect Name="Corner" AnchorMin="1 0" AnchorMax="1 0" AnchoredPosition="-100 50" SizeDelta="60 60"><Image /></Rect>
              </Rect>
            </Scene>
            """)]);
        test.Open("Sheet");
        return test;
    }

    /// <summary>
    /// Without attributes the expected scales fit the smaller of height / 1080 and width / 1440:
    /// 720 × 1080 gives .5 by its width. Match 0 goes by the width, 960 / 1920. Match 0.5 is a
    /// geometric mean: 2048 × 512 against 1024 × 1024 is √(2 × .5) = 1.
    /// </summary>
    [Theory]
    [InlineData("<Canvas />", "", 1280, 720, 2 / 3f)]
    [InlineData("<Canvas />", "", 1440, 1080, 1)]
    [InlineData("<Canvas />", "", 720, 1080, .5f)]
    [InlineData("""<Canvas Match="0" />""", "", 960, 720, .5f)]
    [InlineData("""<Canvas Reference="1024 1024" Match="0.5" />""", "", 2048, 512, 1)]
    [InlineData("""<Canvas Reference="0 0" />""", "", 800, 600, 1)]
    [InlineData("""<Canvas Camera="/UI Camera" />""", """<Camera Orthographic="true" Size="5" />""", 1280, 720, 2 / 3f)]
    [InlineData("""<Canvas Camera="/UI Camera" Distance="4" />""", "<Camera />", 1280, 720, 2 / 3f)]
    public void It_covers_the_window_at_every_size(string canvas, string camera, int width, int height, float scale)
    {
        using var test = Open(canvas, camera);
        test.App.Screen.Change(new Vector2(width, height));
        test.Step();

        var corner = test.App.Scenes.FindObject("Corner")!;
        var expected = new Vector2(width - 100 * scale, 50 * scale);
        Assert.Equal(scale, test.App.Scenes.Find<Canvas>()!.Scale, 4);
        Assert.True(Vector2.Distance(expected, test.App.Screen.PlaceOf(corner)) < .1f, $"{test.App.Screen.PlaceOf(corner)} instead of {expected}");
        var hits = new List<Graphic>();
        // Corner is 60 units wide: 29 from its middle is inside, 31 outside. HitsAt must also
        // empty the list, or the first hit would remain in it.
        test.App.Ui.HitsAt(expected + new Vector2(29, -29) * scale, hits);
        Assert.Single(hits);
        test.App.Ui.HitsAt(expected + new Vector2(31, 0) * scale, hits);
        Assert.Empty(hits);
    }

    [Fact]
    public void Before_a_camera_distances_are_those_of_its_world()
    {
        using var test = Open("""<Canvas Camera="/UI Camera" />""", """<Camera Orthographic="true" Size="5" />""");
        var camera = test.App.Scenes.Find<Camera>()!;
        var corner = test.App.Scenes.FindObject("Corner")!.Transform;
        // The view's 10 units of height hold 1080 canvas units, so 100 of them are 100 / 108 in
        // the world.
        Assert.Equal(5 * 16 / 9f - 100 / 108f, Vector3.Dot(corner.WorldPosition - camera.Transform.WorldPosition, camera.Transform.Right), 3);

        camera.Enabled = false;
        var hits = new List<Graphic>();
        test.App.Ui.HitsAt(test.App.Screen.PlaceOf(corner.Object), hits);
        Assert.Empty(hits);
    }

    [Fact]
    public void What_lies_higher_is_touched_first_and_masks_cut_off()
    {
        using var test = new TestApp(content: [("Scenes/Pile.xml", """
            <Scene>
              <Rect><Canvas Reference="0 0" Order="1" /><Rect Name="Dialog"><Image /></Rect></Rect>
              <Rect><Canvas Reference="0 0" />
                <Rect Name="Raised"><Canvas Order="1" OverridesOrder="true" /><Image /></Rect>
                <Rect Name="Plain"><Canvas Order="7" /><Image /></Rect>
                <Rect Name="Window" SizeDelta="50 50" AnchoredPosition="200 0"><Mask /><Rect Name="Inside" SizeDelta="300 300"><Image /></Rect></Rect>
                <Rect Name="Veil" SizeDelta="300 300"><CanvasGroup BlocksPointers="false" /><Image /></Rect>
              </Rect>
            </Scene>
            """)]);
        test.Open("Pile");
        var hits = new List<Graphic>();
        // Raised and Dialog both count as order 1, and the later one in the scene comes first.
        // Plain's 7 has no effect without OverridesOrder.
        test.App.Ui.HitsAt(new Vector2(640, 360), hits);
        Assert.Equal(["Raised", "Dialog", "Plain"], hits.Select(h => h.Object.Name));
        test.App.Ui.HitsAt(new Vector2(840, 360), hits);
        Assert.Equal(["Inside"], hits.Select(h => h.Object.Name));
        // Inside spans 690 to 990, but its mask only 815 to 865.
        test.App.Ui.HitsAt(new Vector2(780, 360), hits);
        Assert.Empty(hits);
    }
}
