/*
 * Works the debug window as a person would: choosing tabs, editing members, reading the log and
 * resizing. The constructor opens the window over the built-in content and adds a Kettle as a tab,
 * whose fields the tests then compare with what the rows show. Choose and Row find tabs and rows
 * by name in the full view. Since the window is rebuilt and refreshed as the app steps, each
 * action is followed by steps before its result is read.
 */
namespace Game.Tests.Debug;

public sealed class ToolsWindowTests : IDisposable
{
    readonly TestApp test = new(_ => GameTypes.Register(new TypeRegistry()), null, TestApp.BuiltIn);
    readonly Kettle kettle = new();
    readonly DebugOverlay window;

    public ToolsWindowTests()
    {
        // The tests select and leave text fields through this event system, so it must exist
        // before they do.
        new SceneObject("Events").Add<EventSystem>();
        TesterTools.ToolsWindow();
        window = test.App.Scenes.Find<DebugOverlay>()!;
        window.AddObjectInstanceAsTab(kettle);
        test.Step(3);
    }

    public void Dispose() => test.Dispose();

    [Fact]
    public void Tabs_stand_in_their_order_and_the_chosen_one_moves_along_into_the_small_window()
    {
        // The Kettle was added last but stands second, so the order is not that of adding.
        Assert.Equal(["Console", "Kettle", "App Info", "Scene Items", "Static Items"],
            window.tabContent.Children.Select(tab => tab.GetBelow<Text>()!.Value));
        // Kettle comes last because it must be the chosen tab when the window changes to its small
        // form below.
        foreach (string tab in new[] { "App_Info", "Scene_Items", "Static_Items", "Kettle" })
        {
            Choose(tab);
            Assert.NotEmpty(window.viewRoot.GetAllBelow<InputFieldContainer>());
        }
        window.ShowWindowed();
        test.Step(2);
        Assert.Empty(window.viewRoot.Children);
        // The rows have moved: the full view is empty, and the small one shows the Kettle without
        // its tab being chosen again.
        Assert.NotNull(window.compactViewRoot.Find("Members/Rows/water"));
        window.Hide();
        test.Step();
        Assert.Empty(window.tabContent.Children);
        Assert.Empty(test.Complaints);
    }

    /// <summary>A slider that ends at 10 must not make 10 of 20, nor a colour lose a channel.</summary>
    [Fact]
    public void Looking_changes_nothing_and_what_is_typed_arrives()
    {
        Choose("Kettle");
        // Long enough for the members marked UpdateOften to be refreshed, which must not write
        // anything back.
        test.Seconds(.5);
        Assert.Equal((20, new Color(.123f, .456f, .789f, .5f)), (kettle.water, kettle.Glow));
        var line = Row("water").GetBelow<TextInput>()!;
        // The field is selected while it shows 20, then the value changes underneath. Writing the
        // old text back on leaving would undo the 21.
        line.Select();
        kettle.water = 21;
        test.App.Ui.EventSystem!.Selected = null;       // nothing was typed, so nothing is written
        Assert.Equal(21, kettle.water);
        line.Select();
        line.Value = "7";
        test.Press(Key.Enter);
        test.Step(2);
        Row("IsOn").GetBelow<Toggle>()!.IsOn = true;
        // Only red is moved; green, blue and alpha must keep their exact values.
        Row("Glow").Find("Input/ColorField/Red")!.Get<Slider>()!.Value = 1;
        // 128 is 80 in hexadecimal, and the alpha that was not given is 255, or FF.
        Assert.Equal("#FF8000FF", Row("Paint").GetBelow<TextInput>()!.Value);
        // Half of 255 is 127.5, which is expected rounded up to 128.
        Row("Paint").Find("Input/ColorField/Blue")!.Get<Slider>()!.Value = .5f;
        Assert.Equal((7, true, new Color(1, .456f, .789f, .5f), new Color32(255, 128, 128)), (kettle.water, kettle.IsOn, kettle.Glow, kettle.Paint));
        var pour = Row("Pour");
        pour.Find("Arguments/into")!.GetBelow<TextInput>()!.Select();
        test.App.Keys.Type("cup");
        test.Step(2);
        // Leaving the field hands over what was typed, before the button calls the method.
        test.App.Ui.EventSystem.Selected = null;
        pour.GetBelow<Button>()!.Clicked.Call();
        test.Seconds(.3);
        // Only "into" was typed; the others keep their defaults. The null sugar adds nothing after
        // the last blank, so the text ends in one.
        Assert.Equal("cup 2 True ", string.Join(' ', kettle.Cups));
        Assert.Equal("Cups (count: 1)", Row("Cups").GetBelow<Text>()!.Value);
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void The_log_follows_filters_and_forgets_and_errors_are_counted()
    {
        // Odd numbers are warnings and even ones errors, 125 of each, more lines than the history
        // keeps.
        for (int i = 1; i <= 250; i++)
        {
            Log.Write(new LogLine(i % 2 == 0 ? LogLevel.Error : LogLevel.Warning, $"line {i}", null, null));
        }
        // Written on another thread, so the line needs the steps that follow to reach the list.
        test.Wait(Task.Run(() => { Log.Info("from a worker"); return true; }));
        test.Step(3);
        var console = test.App.Scenes.Find<ConsoleUI>()!;
        Assert.Equal(TesterTools.LogHistoryLength, console.logListParent.Children.Count);
        Assert.Equal("from a worker", console.logListParent.Children[^1].Get<LogMessageUI>()!.LogMessage.Message);
        Assert.Equal(0, console.logScrollRect.VerticalPosition, .01f);
        console.warnings!.IsOn = false;
        Assert.Equal(101, console.logListParent.Children.Count(row => row.ActiveSelf));
        console.logListParent.Children[^2].Get<Button>()!.Clicked.Call();
        console.CopyDetailedLogToClipboard();
        Assert.Equal("Error: line 250\n\n", test.App.Clipboard);
        // All 125 errors are counted, also those no longer in the list, but the label stops at 99.
        Assert.Equal("+99", window.notificationCountLabel.Value);
    }

    /// <summary>
    /// The width does not go below 800: 820 less 50 ends at 800, and so does 900 less 500 at the
    /// left corner. In the middle row nothing stops it, so 900 becomes 890 and the window moves by
    /// the same -10.
    /// </summary>
    [Theory]
    [InlineData(CanvasResizer.Origin.BottomRight, -50, 820, 800, 0)]
    [InlineData(CanvasResizer.Origin.BottomRight, -10, 900, 890, -10)]
    [InlineData(CanvasResizer.Origin.BottomLeft, 500, 900, 800, 0)]
    public void A_corner_resizes_the_window_and_only_the_right_one_moves_it(CanvasResizer.Origin corner,
        float movement, float width, float newWidth, float moved)
    {
        window.ShowWindowed();
        var resizer = window.compactOverlayRoot.GetAllBelow<CanvasResizer>().First(r => r.resizeOrigin == corner);
        var target = resizer.resizeTarget;
        target.SizeDelta = new Vector2(width, 700);
        float place = target.AnchoredPosition.X;
        // Moving down by 20 makes the window taller, from 700 to 720.
        resizer.Resize(new Vector2(movement, -20));
        Assert.Equal((new Vector2(newWidth, 720), moved), (target.SizeDelta, target.AnchoredPosition.X - place));
    }

    [Fact]
    public void Every_finger_has_its_mark_and_a_notch_its_bar()
    {
        // The fingers are numbered 3 and 4 so that the marks must show the number of the finger
        // and not their place in a list.
        test.App.Touches.Down(3, new Vector2(100, 200));
        test.App.Touches.Down(4, new Vector2(300, 200));
        test.Step();
        Assert.Equal(["3", "4"], Marks().Select(mark => mark.indexLabel.Value));
        test.App.Touches.Up(3, new Vector2(100, 200));
        test.Step(2);
        Assert.Equal(["4"], Marks().Select(mark => mark.indexLabel.Value));
        var bars = test.App.Scenes.Find<SafeScreenRectOverlay>()!;
        bars.Redraw(new Area(0, 0, 1280, 648));
        // The bar begins at .9 of the height, as 648 is nine tenths of a 720 pixel screen, and
        // fills the rest to the top.
        Assert.Equal((new Vector2(0, .9f), Vector2.One), (bars.topTransform.AnchorMin, bars.topTransform.AnchorMax));

        // Searches the scene anew at each call, since marks come and go with the fingers.
        List<TouchIndicator> Marks() => test.App.Scenes.FindAll<TouchIndicator>();
    }

    /// <summary>
    /// Tab objects are named after their titles with underscores for blanks and "_tab" at the end,
    /// so "App Info" is asked for as "App_Info".
    /// </summary>
    void Choose(string tab)
    {
        window.tabContent.Find($"{tab}_tab")!.Get<Button>()!.Clicked.Call();
        test.Step(2);
    }

    /// <summary>
    /// Looked up again each time, as rows belong to the chosen tab; a missing row gives null here
    /// and fails at its first use.
    /// </summary>
    SceneObject Row(string member) => window.viewRoot.Find($"Members/Rows/{member}")!;

    public sealed class Kettle
    {
        /// <summary>
        /// The start value lies beyond the slider's end, which is what lets a slider that writes
        /// back its clamped value be noticed.
        /// </summary>
        [Slider(0, 10), UpdateOften]
        public int water = 20;

        [UpdateOften]
        public Color Glow = new(.123f, .456f, .789f, .5f);

        [UpdateOften]
        public Color32 Paint = new(255, 128, 0);

        [UpdateOften]
        public List<string> Cups = [];
        public bool IsOn { get; set; }

        /// <summary>
        /// The parameters with defaults let a call go through with only the first one typed.
        /// </summary>
        public void Pour(string into, int times = 2, bool slowly = true, string? sugar = null) => Cups.Add($"{into} {times} {slowly} {sugar}");
    }
}
