/*
 * Checks how the ShowRoom scene draws and answers touches, by running the program step by step.
 * The test runner makes a new object for each test, so the constructor opens the scene afresh and
 * Dispose ends it. Show switches a page on through its menu toggle and lets a second pass; Picture
 * resizes the screen, draws for 20 steps and reads the result back for comparison.
 */
namespace Game.Tests.Ui;

public sealed class ShowRoomTests : IDisposable
{
    readonly TestApp test = new(GameTypes.Register, null, TestApp.BuiltIn);
    readonly TestScreen screen;

    public ShowRoomTests()
    {
        screen = new TestScreen(test.App);
        GameLoader.InitializeGameLoader();
        test.Open("ShowRoom");
        test.Step(2);
    }

    public void Dispose()
    {
        test.Dispose();
        screen.Dispose();
    }

    [Fact]
    public void A_window_in_which_nothing_moves_draws_nothing()
    {
        Show("Text");
        // The first draw has to report that it drew, or a count of zero afterwards would prove
        // nothing.
        Assert.True(screen.Display.Draw());
        int drawn = 0;
        for (int step = 0; step < 120; step++)
        {
            test.App.Step(() => drawn += screen.Display.Draw() ? 1 : 0);
        }
        Assert.Equal(0, drawn);
    }

    [Theory]
    [InlineData("Text")]
    [InlineData("Materials")]
    public void The_picture_is_the_same_after_a_visit_to_another_monitor_and_a_size_of_nothing(string page)
    {
        Show(page);
        byte[] before = Picture(320, 200, scale: 1);
        Picture(640, 400, scale: 2);
        Picture(0, 0, scale: 2);
        Assert.Equal(before, Picture(320, 200, scale: 1));
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void A_tap_chooses_a_tile_and_a_drag_from_it_never_does()
    {
        Show("Scrolling");
        var tile = test.App.Scenes.FindObject("TileView/Tiles")!.GetBelow<Toggle>()!;
        // The drag has to come first. With 30 the finger goes aside and returns to its starting
        // point before it lifts, and the tile must still be off; with 0 it stays put, and the same
        // tile must then be on.
        foreach (int way in new[] { 30, 0 })
        {
            var place = test.App.Screen.PlaceOf(tile.Object);
            test.App.Touches.Down(0, place);
            test.Step();
            test.App.Touches.Move(0, place + Vector2.UnitX * way);
            test.Step();
            test.App.Touches.Move(0, place);
            test.Step();
            test.App.Touches.Up(0, place);
            test.Seconds(2);
            Assert.Equal(way == 0, tile.IsOn);
        }
    }

    void Show(string page)
    {
        test.App.Scenes.Find<ShowRoom>()!.Menu.Find(page)!.Get<Toggle>()!.IsOn = true;
        test.Seconds(1);
    }

    byte[] Picture(int width, int height, float scale)
    {
        test.App.Screen.Change(new(width, height), scale);
        for (int step = 0; step < 20; step++)
        {
            test.App.Step(() => screen.Display.Draw());
        }
        return screen.Read();
    }
}
