/*
 * Plays the featured banners and the slide show through simulated seconds and touches, and
 * compares what is selected, visible and opened. Banners builds a canvas with an event system, the
 * carousel template and a panel that records presses; the slide test brings its own small scene
 * instead. The waits are chosen around the moments at which a change falls due, so altering one
 * alters what a test proves.
 */
namespace Game.Tests.Ui;

public class CarouselTests
{
    static readonly Vector2 Middle = new(640, 360);

    /// <summary>
    /// One timer gives three turns in these 22 seconds, whether it counts from the first set-up or
    /// from the second. Two timers side by side would give six, and four banners would then end at
    /// 2 instead of 3.
    /// </summary>
    [Theory]
    [InlineData(0, -1)]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(4, 3)]
    public void Banners_turn_every_six_seconds_however_often_they_were_set_up(int count, int afterThreeTurns)
    {
        using var test = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        var (carousel, _) = Banners(test, count);
        test.Seconds(3);
        carousel.InitializeCarousel(Models(count), null);
        test.Seconds(19);
        Assert.Equal(afterThreeTurns, carousel.SelectedIndex);
        // Without banners there is no cell either, and -1 stands for both.
        Assert.Equal(afterThreeTurns, carousel.Object.GetAllBelow<Cell>().LastOrDefault()?.Index ?? -1);
        Assert.Empty(test.Complaints);
    }

    [Fact]
    public void A_swipe_goes_round_the_end_and_holds_off_the_next_turn_and_a_tap_opens_what_it_hits()
    {
        using var test = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        var (carousel, panel) = Banners(test, 5);
        test.App.Touches.Down(0, Middle);
        for (int i = 0; i <= 6; i++)        // short of half the way, but quick
        {
            test.Step();
            test.App.Touches.Move(0, Middle + new Vector2(15 * i, 0));
        }
        test.App.Touches.Up(0, Middle + new Vector2(100, 0));
        // Eleven seconds would be enough for an ordinary turn at six, which would lead from 4 on
        // to 0.
        test.Seconds(11);
        Assert.Equal((4, ""), (carousel.SelectedIndex, panel.Opened));

        test.Tap(Middle + new Vector2(380, 0));
        Assert.Equal((0, "banner0"), (carousel.SelectedIndex, panel.Opened));
    }

    [Fact]
    public void Slides_change_in_turn_and_no_tap_on_a_dot_leaves_the_window_empty()
    {
        using var test = new TestApp(GameTypes.Register, content: [("Dot.xml", "<Rect><Toggle /></Rect>"), ("Scenes/Show.xml", """
            <Scene><Rect Name="Show" SizeDelta="400 100">
              <Mask /><ToggleGroup /><ContentCarousel contentMask="." content="A;B;C" toggleGroup="." toggleTemplate="Dot" />
              <Rect Name="A"><Image /></Rect><Rect Name="B"><Image /></Rect><Rect Name="C"><Image /></Rect>
            </Rect></Scene>
            """)]);
        test.Open("Show");
        test.Step();
        var (show, dots) = (test.App.Scenes.Find<ContentCarousel>()!, test.App.Scenes.FindAll<Toggle>());
        // Names come in the order of content, not of position. A slide that is a full window width
        // of 400 away counts as out of view.
        string InView() => string.Concat(show.content.Where(s => MathF.Abs(s.Rect.AnchoredPosition.X) < 400).Select(s => s.Object.Name));

        // Choosing the first dot right at the start must leave its slide standing in the window.
        dots[0].IsOn = true;
        test.Seconds(1);
        Assert.Equal("A", InView());
        test.Seconds(3.75);
        Assert.Equal("AB", InView());

        dots[2].IsOn = true;        // in mid-change
        test.Seconds(.25);
        Assert.Equal("BC", InView());
        test.Seconds(5.2);
        Assert.Equal("C", InView());
        test.Seconds(1);
        Assert.Equal(("A", dots[0]), (InView(), show.toggleGroup.Chosen));
    }

    static IEnumerable<CarouselItemModel> Models(int count) =>
        Enumerable.Range(0, count).Select(i => new CarouselItemModel { Category = $"banner{i}" });

    static (FeaturedCarousel, Panel) Banners(TestApp test, int count)
    {
        var sheet = new SceneObject("Sheet", rect: true);
        sheet.Add<Canvas>();
        sheet.Add<EventSystem>();
        var (carousel, panel) =
            (test.App.Assets.Load<Template>("Templates/UI/FeaturedCarousel")!.Instantiate(sheet).Get<FeaturedCarousel>()!, sheet.Add<Panel>());
        carousel.InitializeCarousel(Models(count), panel);
        return (carousel, panel);
    }

    sealed class Panel : MenuController
    {
        public string Opened = "";

        /// <summary>
        /// Appending instead of assigning makes a second press visible, as "banner0banner0".
        /// </summary>
        public override void FeaturedPress(FeaturedContentType type, string category, string sceneName) => Opened += category;
    }
}
