/*
 * Checks how anchors and paddings follow the part of the screen that is not cut out. Open builds a
 * scene with one panel that carries the given components, and the tests hand an area to
 * ApplySafeArea themselves, so no real notch is needed. The expected numbers follow from the 1280
 * × 720 screen and the area in notched.
 */
namespace Game.Tests.Ui;

public class SafeAreaTests
{
    static readonly Area notched = new(128, 0, 1024, 684);      // of 1280 × 720

    /// <summary>
    /// The edges are 128 / 1280 = 0.1, (128 + 1024) / 1280 = 0.9 and 684 / 720 = 0.95. Sides that
    /// are not wanted keep the 0.2 or 0.8 set below.
    /// </summary>
    [Theory]
    [InlineData("All", "0.1 0 0.9 0.95")]
    [InlineData("Horizontal", "0.1 0.2 0.9 0.8")]
    [InlineData("Left", "0.1 0.2 0.8 0.8")]
    [InlineData("Top", "0.2 0.2 0.8 0.95")]
    public void Only_the_wanted_sides_move(string dimension, string anchors)
    {
        using var test = Open($"""<SafeAreaBoundsSetter dimension="{dimension}" />""");
        var rect = test.App.Scenes.FindObject("Panel")!.Rect;
        rect.AnchorMin = new Vector2(.2f);
        rect.AnchorMax = new Vector2(.8f);
        test.App.Scenes.Find<SafeAreaBoundsSetter>()!.ApplySafeArea(notched);
        Assert.Equal(anchors, FormattableString.Invariant($"{rect.AnchorMin.X} {rect.AnchorMin.Y} {rect.AnchorMax.X} {rect.AnchorMax.Y}"));
    }

    [Fact]
    public void Padding_never_grows_from_one_turn_to_the_next()
    {
        using var test = Open("""<Row Padding="10 20 5 5" /><SafeAreaScrollPadding />""");
        var setter = test.App.Scenes.Find<SafeAreaScrollPadding>()!;
        for (int turn = 0; turn < 3; turn++)
        {
            setter.ApplySafeArea(notched);
            // That is 10 + 128, 20 + 128, 5 + 0 and 5 + 36. Adding to the last result instead of
            // the first padding would make the left side 266 in the second round.
            Assert.Equal(new Padding(138, 148, 5, 41), test.App.Scenes.Find<Row>()!.Padding);
            setter.ApplySafeArea(notched with { X = 0 });
        }
    }

    [Fact]
    public void Swatches_leave_room_below_only_when_something_is_cut_out()
    {
        using var test = Open("""<Column Padding="0 0 18 20" /><SidePanelCutoutPadding />""");
        var (swatches, whole) = (test.App.Scenes.Find<SidePanelCutoutPadding>()!, new Area(0, 0, test.App.Screen.Width, test.App.Screen.Height));
        // The whole screen must leave the 20 as it was written; the notched area raises it to 100.
        foreach (var (area, bottom) in new[] { (whole, 20f), (notched, 100f) })
        {
            swatches.ApplySafeArea(area);
            Assert.Equal(new Padding(0, 0, 18, bottom), test.App.Scenes.Find<Column>()!.Padding);
        }
    }

    static TestApp Open(string components)
    {
        var test = new TestApp(GameTypes.Register,
            content: [("Scenes/Safe.xml", $"<Scene><Rect Name=\"Sheet\"><Canvas /><Rect Name=\"Panel\">{components}</Rect></Rect></Scene>")]);
        test.Open("Safe");
        return test;
    }
}
