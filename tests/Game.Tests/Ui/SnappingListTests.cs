/*
 * Checks where a snapping list comes to rest and which events it raises while it scrolls by
 * itself. Open builds the small scene below, steps once so that it is laid out, and hands out the
 * list along with the program, which the caller must dispose. The tests then steer the list
 * through its methods or through touches and read its position.
 */
namespace Game.Tests.Ui;

public class SnappingListTests
{
    const string Scene = """
        <Scene><Rect Name="Sheet"><Canvas Reference="0 0" /><EventSystem />
          <Rect Name="Row" SizeDelta="400 200"><Image /><SnappingScrollRect Content="Tiles" Vertical="false" />
            <Rect Name="Tiles" AnchorMin="0 0" AnchorMax="0 1" Pivot="0 0.5" SizeDelta="0 0"><Row /><SizeFitter FitsWidth="true" />
              <Rect SizeDelta="200 200" /><Rect SizeDelta="200 200" /><Rect SizeDelta="200 200" /><Rect SizeDelta="200 200" />
            </Rect>
          </Rect>
        </Rect></Scene>
        """;

    /// <summary>
    /// Four items of 200 make 800, so a window of 400 can scroll by 400 at most. Item 1 begins at
    /// -200 and item 2 at -400; item 3 would need -600, and the list is expected to stay at 0.
    /// </summary>
    [Theory]
    [InlineData(400, 1, -200)]
    [InlineData(400, 2, -400)]
    [InlineData(400, 3, 0)]         // the last items share the end's point, so there is no such one
    [InlineData(800, 1, 0)]         // the items just fill the window
    public void It_jumps_to_where_an_item_begins(float window, int id, float x)
    {
        using var test = Open(out var row);
        row.Viewport!.Size = new Vector2(window, 200);
        row.SetSnappingPositions(4);
        row.SnapTo(id);
        Assert.Equal(x, row.Content!.AnchoredPosition.X, .01f);
    }

    [Fact]
    public void The_sweep_reports_its_return_unless_a_finger_takes_over_and_a_held_edge_bounces_once()
    {
        using var test = Open(out var row);
        int sweeps = 0, bounces = 0;
        row.OnAutoScrollComplete += _ => sweeps++;
        row.OnBounce += _ => bounces++;
        row.StartAutoScroll(1, 2, 1);
        test.Seconds(2.5);
        Assert.Equal(1, row.HorizontalPosition, .001f);
        test.Seconds(2.6);
        Assert.Equal((1, 0), (sweeps, row.HorizontalPosition));

        // The second sweep is cut short by a finger that pulls up to 290 to the right, past the
        // list's beginning, and never lifts. So the count of sweeps stays at 1 while one bounce is
        // added.
        row.StartAutoScroll(1, 2, 1);
        test.App.Touches.Down(0, new Vector2(640, 360));
        for (int i = 0; i < 30; i++)
        {
            test.Step();
            test.App.Touches.Move(0, new Vector2(640 + 10 * i, 360));
        }
        test.Seconds(6);
        Assert.Equal((1, 1, false), (sweeps, bounces, row.IsAutoScrolling));
    }

    static TestApp Open(out SnappingScrollRect row)
    {
        var test = new TestApp(GameTypes.Register, content: [("Scenes/Menu.xml", Scene)]);
        test.Open("Menu");
        test.Step();
        row = test.App.Scenes.Find<SnappingScrollRect>()!;
        return test;
    }
}
