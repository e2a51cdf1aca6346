/*
 * Holds a finger on a button inside a scrolling list and checks which events are reported when the
 * hold is completed, broken off or not allowed. Each case presses, waits its number of steps,
 * applies the named end and then leaves time for events that should not come. The button sits
 * inside a ScrollView so that the list can take the finger away from it.
 */
namespace Game.Tests.Ui;

public class HoldButtonTests
{
    const string Scene = """
        <Scene>
          <Object Name="Events"><EventSystem /></Object>
          <Rect Name="Sheet"><Canvas Reference="0 0" />
            <Rect Name="List" SizeDelta="600 400"><Image /><ScrollView Content="Page" />
              <Rect Name="Page" SizeDelta="600 800">
                <Rect Name="Bin" SizeDelta="100 100"><Image IsFilled="true" /><HoldButton _loadMask="." /></Rect>
              </Rect>
            </Rect>
          </Rect>
        </Scene>
        """;

    /// <summary>What the hold may be ended by, and after how many steps of the thirty that it takes.</summary>
    [Theory]
    [InlineData("release", 10, "start incomplete")]
    [InlineData("release", 40, "start click")]
    [InlineData("scroll", 10, "start incomplete")]
    [InlineData("hide", 10, "start incomplete")]
    [InlineData("unfocus", 10, "start incomplete")]
    [InlineData("disabled", 40, "")]
    public void A_hold_counts_only_when_it_is_whole(string end, int steps, string expected)
    {
        using var test = new TestApp(GameTypes.Register, content: [("Scenes/Gallery.xml", Scene)]);
        test.Open("Gallery");
        var button = test.App.Scenes.Find<HoldButton>()!;
        var heard = new List<string>();
        button.OnStartHolding.Add(() => heard.Add("start"));
        button.OnIncompleteClick.Add(() => heard.Add("incomplete"));
        button.Clicked.Add(() => heard.Add("click"));
        button.Interactable = end != "disabled";

        var place = new Vector2(640, 360);
        test.App.Touches.Down(0, place);
        test.Step(steps);
        // The mask is partly filled only during a hold. After 40 steps it is empty again, since
        // the hold was whole at 30, and on a disabled button it stays empty.
        Assert.Equal(expected == "start incomplete", button._loadMask!.FillAmount > 0);
        switch (end)
        {
            case "release": test.App.Touches.Up(0, place); break;
            case "scroll": test.App.Touches.Move(0, place + new Vector2(0, 50)); break;
            case "hide": button.Object.ActiveSelf = false; break;
            case "unfocus": test.App.SetFocus(false); break;
        }
        test.Step();
        button.Object.ActiveSelf = true;
        // After a scroll, a hide or a lost focus the finger is still down. Sixty steps are two
        // whole holds, so one that began anew would be heard as a second start or a click.
        test.Step(60);
        test.App.Touches.Up(0, place);
        test.Step(2);

        Assert.Equal(expected, string.Join(" ", heard));
        Assert.Equal(0, button._loadMask.FillAmount);
        Assert.Empty(test.Complaints);
    }
}
