/*
 * Drags a finger across a sideways row inside a page that scrolls up and down, and checks which of
 * the two moves. The one theory opens the scene, notes both positions, makes two moves in a single
 * touch and compares the positions afterwards. It also counts the drags that the row reports and
 * the clicks on the button under the finger.
 */
namespace Game.Tests.Ui;

public class NestedScrollTests
{
    // a page that scrolls up and down, with a row in it that scrolls sideways, with a button in that
    const string Scene = """
        <Scene>
          <Object Name="Events"><EventSystem /></Object>
          <Rect Name="Sheet"><Canvas Reference="0 0" />
            <Rect Name="Page" SizeDelta="600 400"><Image /><ScrollView Content="Rows" Horizontal="false" />
              <Rect Name="Rows" SizeDelta="600 800">
                <Rect Name="Row" SizeDelta="600 200"><Image /><NestedScrollRect Content="Tiles" Vertical="false" />
                  <Rect Name="Tiles" SizeDelta="1200 200"><Image /><Button /></Rect>
                </Rect>
              </Rect>
            </Rect>
          </Rect>
        </Scene>
        """;

    /// <summary>
    /// With no parent set, the row still passes an upright drag to the page around it. The last
    /// case sets another list as the parent, so the same drag moves neither the row nor the page.
    /// </summary>
    [Theory]
    [InlineData(30, 10, true, false)]
    [InlineData(10, 30, false, true)]
    [InlineData(20, 20, true, false)]       // neither way more: it stays with the row
    [InlineData(10, 30, false, false, true)]
    public void A_drag_goes_to_the_list_that_scrolls_its_way(int x, int y, bool row, bool page, bool isForAnother = false)
    {
        using var test = new TestApp(GameTypes.Register, content: [("Scenes/Menu.xml", Scene)]);
        test.Open("Menu");
        var nested = test.App.Scenes.Find<NestedScrollRect>()!;
        nested.parentScrollRect = isForAnother ? new SceneObject("Other").Add<ScrollView>() : null;
        int begun = 0, clicks = 0;
        nested.OnDragBegin += _ => begun++;
        test.App.Scenes.Find<Button>()!.Clicked.Add(() => clicks++);
        Vector2 rowBefore = nested.Content!.AnchoredPosition, pageBefore = test.App.Scenes.FindObject("Rows")!.Rect.AnchoredPosition;

        var place = new Vector2(640, 360);
        test.App.Touches.Down(0, place);
        test.Step();
        // The numbers merely tell the first move from the second. The first decides who gets the
        // drag; the second goes 50 both ways, so after 30 by 10 the page must ignore the 50
        // upwards.
        foreach (int times in (int[])[1, 3])        // later the other way round: the whole drag stays where it began
        {
            place += times == 1 ? new Vector2(x, y) : new Vector2(50, 50);
            test.App.Touches.Move(0, place);
            test.Step();
        }
        test.App.Touches.Up(0, place);
        test.Step(2);

        Assert.Equal(row, nested.Content.AnchoredPosition.X > rowBefore.X);
        Assert.Equal(page, test.App.Scenes.FindObject("Rows")!.Rect.AnchoredPosition.Y > pageBefore.Y);
        // The row reports a drag only when it scrolls itself, and the button must not take either
        // kind of drag for a click.
        Assert.Equal((row ? 1 : 0, 0), (begun, clicks));
    }
}
