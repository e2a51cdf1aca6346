/*
 * Checks a list that reuses a small pool of buttons for many items and loads their pictures on
 * demand. Start builds the program, saves some painted pages and sets up a window with an empty
 * content; Fill then adds the layout and the buttons. The tests scroll by position, wheel,
 * velocity or finger, and look at the buttons that InView finds. StepAndLook checks the order and
 * the pictures after a step, and StepUntil repeats such steps until the loading is over.
 */
using Game.Tests.Catalogue;
using static Orvane.UI.UIMenuStates.MenuState;

namespace Game.Tests.Ui;

public class ThumbnailListTests
{
    static readonly Vector2 Middle = new(640, 360);

    /// <summary>
    /// Start sets these fields, and Fill and InView rely on them, so a test calls Start first, then
    /// Fill, and only then looks at the list.
    /// </summary>
    TestApp test = null!;
    List<IRuntimeStickerData> pages = [];
    RecyclingLoadOnDemandButtonScrollRect list = null!;
    LoadOnDemandController loader = null!;
    RectTransform window = null!, content = null!;

    /// <summary>Pages that the child has coloured, each in one tone of its own.</summary>
    readonly Dictionary<string, byte> painted = [];

    /// <summary>Not in a constructor: the test runner's own waits would end up in the program's queue.</summary>
    TestApp Start()
    {
        test = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        ServiceContainer.AddService<IPersistenceService>(PersistenceService.Instance);
        var data = OrvaneDataService.Instance;
        pages = [.. data.GetAvailableFilters().SelectMany(data.GetStickerDataForFilter).Take(13)];
        // Of 13 pages, those at 1, 4, 7 and 10 get a saved picture, in the tones 15, 60, 105 and
        // 150. The tones lie far enough apart to tell one page's picture from another's; the other
        // pages keep their embedded thumbnails.
        foreach (var (i, page) in pages.Index().Where(p => p.Index % 3 == 1))
        {
            painted[page.StickerID] = (byte)(15 * i);
            test.Wait(data.SaveLocally(CatalogueApp.Picture(painted[page.StickerID], 64, 64), page.StickerID, StickerImageType.UserUI_512));
        }
        var sheet = new SceneObject("Sheet", rect: true);
        sheet.Add(new Canvas { Reference = Vector2.Zero });
        sheet.Add<EventSystem>();
        window = new SceneObject("Window", sheet, rect: true).Rect;
        window.Size = new Vector2(560, 400);
        window.Object.Add<Image>();
        content = new SceneObject("Content", window.Object, rect: true).Rect;
        content.AnchorMin = content.AnchorMax = content.Pivot = new Vector2(0, 1);
        loader = window.Object.Add<LoadOnDemandController>();
        loader.screenArea = window;
        list = window.Object.Add<RecyclingLoadOnDemandButtonScrollRect>();
        list.Content = content;
        return test;
    }

    /// <summary>
    /// The window is shrunk by a hundredth, so that a button which merely touches its edge does not
    /// count. The callers take the first and last button as the ends of the visible range, which
    /// needs the buttons in the order of their indexes.
    /// </summary>
    IEnumerable<LoadOnDemandButton> InView =>
        content.Object.GetAllBelow<LoadOnDemandButton>().Where(b => b.Object.Rect.ScreenArea.Overlaps(window.ScreenArea.Grow(-.01f)));
    /// <summary>
    /// The way in which the content moves to bring later items into view: along positive Y in a
    /// vertical list, to the left in a horizontal one.
    /// </summary>
    Vector2 Onward => list.Vertical ? Vector2.UnitY : -Vector2.UnitX;

    [Theory]
    [InlineData(true, 1000, 34, MainColoringPageSelectMenu)]
    [InlineData(true, 53, 24, PlaysetStickerSelectMenu)]        // the last row is not full
    [InlineData(false, 1000, 4, PlaysetStickerSelectMenu)]      // fewer buttons than the window holds
    public void After_any_scroll_every_thumbnail_in_view_shows_its_picture_and_never_a_wrong_one(bool vertical,
        int count, int pool, UIMenuStates.MenuState kind)
    {
        using var program = Start();
        Fill(vertical, count, pool, kind);
        // The fixed seed repeats the same scrolls on each run, so a failure can be reproduced.
        var random = new Random(7);
        for (int round = 0; round < 40; round++)
        {
            // One round in four jumps to an index, half the time to the very last; one turns the
            // wheel, and two give the list a speed in either direction.
            switch (round % 4)
            {
                case 0: list.positionIndex = random.Next(2) == 0 ? random.Next(count) : count - 1; break;
                case 1: list.OnWheel(random.Next(-6, 6)); break;
                default: list.Velocity = Onward * random.Next(-6000, 6000); break;
            }
            // The window grows in the middle of the run. At a width of 900 a vertical list has
            // room for 8 columns instead of 5, so the buttons must be dealt out anew.
            if (round == 21)
            {
                window.Size = new Vector2(900, 700);
                content.Size = content.Size with { X = vertical ? 900 : content.Size.X };
            }
            // The next scroll may come after as few as 2 steps, while the list still moves and
            // pictures are still loading.
            for (int step = random.Next(2, 40); step > 0; step--)
            {
                StepAndLook();
            }
            if (round % 5 == 4)
            {
                WaitForPictures();
            }
        }
        // With 1000 items the number of children must stay small, which shows that buttons are
        // reused and not added while the list scrolls.
        Assert.InRange(content.Object.Children.Count, 4, 80);
        Assert.Empty(test.Complaints);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_long_drag_keeps_every_item_in_its_place_to_the_end_and_back(bool vertical)
    {
        using var program = Start();
        // In five columns 103 items make 21 rows, the last with three items, so the last index is
        // 102; the horizontal list ends at 21.
        Fill(vertical, vertical ? 103 : 22, 8, MainColoringPageSelectMenu);
        test.Step();
        var origin = InView.First().Object.Rect.ScreenArea.Min;
        // This first move of 20 only starts the drag. The origin taken above is not shifted by it,
        // so the items are expected to stay where they are until the finger moves on.
        var finger = Middle + Onward * 20;
        test.App.Touches.Down(0, Middle);
        test.Step();
        test.App.Touches.Move(0, finger);
        test.Step();

        int last = 0, columns = vertical ? 5 : 1;
        // The finger goes 50 times 37, or 1850, each way. That stays within the 1920 that the
        // vertical list can scroll and the 1870 of the horizontal one, so no edge holds the items
        // back, yet the last item comes into view.
        foreach (int way in Enumerable.Repeat(37, 50).Concat(Enumerable.Repeat(-37, 50)))
        {
            test.App.Touches.Move(0, finger += Onward * way);
            origin += Onward * way;
            test.Step();
            Assert.All(InView, b =>
            {
                // An item takes 110 with its gap. In five columns item 7 lies in row 1 and column
                // 2, so it belongs 110 below and 220 to the right of item 0. With one column the
                // second part is zero.
                var place = origin - Onward * 110 * (b.index / columns) + new Vector2(110 * (b.index % columns), 0);
                Assert.InRange(Vector2.Distance(b.Object.Rect.ScreenArea.Min, place), 0, .1f);
            });
            last = Math.Max(last, InView.Last().index);
        }
        Assert.Equal((vertical ? 102 : 21, 0), (last, InView.First().index));
    }

    /// <summary>
    /// Reading back gives the first item of the topmost row in view, so 502 becomes 500. For 999
    /// the end stops the list: 200 rows are 22010 high, less the window's 400 leaves 21610, and
    /// there row 196 is on top, which begins with item 980.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(502, 500)]
    [InlineData(977, 975)]      // among the last buttons
    [InlineData(999, 980)]      // the end comes first
    public void A_position_can_be_set_and_read_back(int wanted, int first)
    {
        using var program = Start();
        Fill(true, 1000, 34, MainColoringPageSelectMenu);
        list.positionIndex = wanted;
        test.Step(2);
        Assert.Equal(first, list.positionIndex);
    }

    [Fact]
    public void The_wheel_moves_the_list_under_the_pointer_by_the_same_way_in_both_directions()
    {
        using var program = Start();
        Fill(true, 1000, 34, MainColoringPageSelectMenu);
        list.positionIndex = 500;
        // From 500 to 440 is 12 rows of 110, or 1320, which makes 120 for each of the 11 notches.
        // The second turn has to undo the first exactly.
        foreach (var (notches, first) in new[] { (11, 440), (-11, 500) })
        {
            Assert.True(test.App.Ui.EventSystem!.Wheel(Middle, notches));
            test.Seconds(2);
            Assert.Equal(first, list.positionIndex);
        }
        // A pointer beside the list must leave the wheel unused.
        Assert.False(test.App.Ui.EventSystem!.Wheel(new Vector2(5, 5), 1));
    }

    [Fact]
    public void A_screen_that_is_switched_off_in_mid_load_goes_on_when_it_comes_back()
    {
        using var program = Start();
        Fill(true, 20, 24, PlaysetStickerSelectMenu);
        test.Step(2);
        // Two steps after the filling the buttons are switched off with their window. The wait at
        // the end only succeeds if the loading continues once they are on again.
        window.Object.ActiveSelf = false;
        test.Step(2);
        window.Object.ActiveSelf = true;
        WaitForPictures();
    }

    [Fact]
    public void A_fixed_picture_stays_and_an_outfit_is_cut_by_its_own_mask()
    {
        using var program = Start();
        // The number in the saved name is the index of the outfit below, so "doll" with index 2
        // finds "doll_2". Picture and mask get different tones, 40 and 200, to show if they are
        // mixed up.
        test.Wait(OrvaneDataService.Instance.SaveLocally(CatalogueApp.Picture(40), "doll_2", StickerImageType.UserUI_512));
        test.Wait(OrvaneDataService.Instance.SaveLocally(CatalogueApp.Picture(200), "doll_2", StickerImageType.UserMask_512));
        Fill(true, 2, 2, PlaysetStickerSelectMenu);
        test.Step();
        var (custom, outfit, sprite) = (InView.First(), InView.Last(), new Texture(1, 1));
        custom.SetCustomSpriteImage(0, loader, sprite);
        outfit.ResetDressupItem(1, loader, new DressupData { StickerID = "doll", StickerIdx = 2 }, PlaysetStickerSelectMenu);
        // Plain steps are used here because both buttons now show something other than their
        // pages' pictures, which StepAndLook would reject.
        StepUntil(() => outfit.image!.Material != null, () => test.Step());

        Assert.Equal((sprite, null), (custom.image!.Texture, custom.image.Material));
        Assert.Equal((40, 200),
            (outfit.image!.Material!.MainTexture!.Pixels[0], outfit.image.Material.Properties.GetTexture("_FillMask")!.Pixels[0]));
    }

    static void StepUntil(Func<bool> done, Action step)
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        // The step comes before the question, so a condition that was already true is still tested
        // after one step. The limit is real time, and the short sleep leaves the processor to the
        // threads that load.
        do
        {
            Assert.True(patience.Elapsed.TotalSeconds < 60, "the pictures did not come");
            step();
            Thread.Sleep(1);
        }
        while (!done());
    }

    void Fill(bool vertical, int count, int pool, UIMenuStates.MenuState kind)
    {
        (list.Vertical, list.Horizontal) = (vertical, !vertical);
        // The width fits five columns exactly: two paddings of 10, five cells of 100 and four gaps
        // of 10 make 560. The size fitter added below then sets the size in the scrolling
        // direction.
        content.Size = new Vector2(560, 120);
        content.Object.Add(vertical ? new Grid { CellSize = new(100), Spacing = new(10), Padding = new(10, 10, 10, 10) }
            : new Row { Spacing = 10, Padding = new(10, 10, 10, 10) });
        content.Object.Add(new SizeFitter { FitsHeight = vertical, FitsWidth = !vertical });
        // The list is given a way to make a button and a way to assign it an item. Items share the
        // pages in turn, so with 13 pages item 13 shows page 0 again.
        list.Init(pool, count, () =>
        {
            var item = new SceneObject("Item", content.Object, rect: true);
            item.Add<Image>();
            return item.Add<LoadOnDemandButton>();
        }, (button, i) => button.ResetItem(i, loader, null, pages[i % pages.Count], kind), loader);
    }

    /// <summary>
    /// The list must stand still as well, since a moving one would bring in further buttons that
    /// have no picture yet.
    /// </summary>
    void WaitForPictures() => StepUntil(() => list.Velocity == Vector2.Zero && InView.All(b => b.image!.Material != null), StepAndLook);

    /// <summary>The items in view follow each other, and whatever picture one shows is its own.</summary>
    void StepAndLook()
    {
        test.Step();
        Assert.Equal(Enumerable.Range(InView.FirstOrDefault()?.index ?? 0, InView.Count()), InView.Select(b => b.index));
        foreach (var button in InView)
        {
            var page = pages[button.index % pages.Count];
            // No picture yet is allowed at any step; only a wrong one fails. WaitForPictures is
            // what insists that they come.
            if (button.image!.Material?.MainTexture is not { } shown)
            {
                continue;
            }
            if (painted.TryGetValue(page.StickerID, out byte tone))
            {
                // The first byte of the middle pixel is compared, at four bytes a pixel: in a
                // picture of 64 by 64 that is (32 * 64 + 32) * 4 = 8320. A difference of 2 is let
                // through.
                Assert.InRange(shown.Pixels[(shown.Height / 2 * shown.Width + shown.Width / 2) * 4], tone - 2, tone + 2);
            }
            else
            {
                Assert.Same(test.App.Assets.Load<Texture>(button.ShowsPages ? page.EmbeddedLineThumbnailPath : page.EmbeddedThumbnailPath), shown);
            }
        }
    }
}
