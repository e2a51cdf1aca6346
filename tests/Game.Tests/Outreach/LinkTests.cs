/*
 * Opens links in a running TestApp and checks where they lead: to a parsed command, through the
 * age gate to the browser, or to a place in the program. A Browser that only notes the address
 * takes the place of the real one, and Place names the screen that is shown. Many tests turn on
 * timing, so they set up a scene, let a given time pass, send the link and then wait until the
 * screen has settled. The steps and seconds between these calls are part of what is tested.
 */
namespace Game.Tests.Outreach;

/// <summary>Links from outside, opened in the running program.</summary>
public sealed class LinkTests : IDisposable
{
    /// <summary>
    /// A link to the pages of one category. Where it is followed, Place gives "PageGrid".
    /// </summary>
    const string Pages = "orvane://open?scope=content&content_id=cat_brevind_forest";

    readonly TestApp test = new(GameTypes.Register, null, TestApp.BuiltIn);
    readonly Browser browser = new();

    public LinkTests()
    {
        // Replaced before the loader runs, so that no link can reach a real browser.
        test.App.UrlOpener = browser;
        GameLoader.InitializeGameLoader();
        test.Step();
    }

    static IDeepLinkSystem Commands => GetService<IDeepLinkSystem>()!;

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("x://showproduct/a.b.c", "showproduct", "a.b.c", "")]
    [InlineData("x://showproduct/a.b.c?a=1&b=2", "showproduct", "a.b.c", "a=1 b=2")]
    [InlineData("x://showproduct/base?a", "showproduct", "base", "")]
    [InlineData("x://showproduct", "showproduct", null, "")]
    [InlineData("x://ShowProduct/a.b.c", null, null, "")]
    [InlineData("showproduct/a.b.c", null, null, "")]
    public void A_command_link_is_taken_apart(string url, string? command, string? argument, string parameters)
    {
        // Stays null unless Parse calls the activator, which tells a link that was recognised from
        // one that was not.
        Link? made = null;
        Assert.True(Commands.ReplaceDeepLinkActivator("showproduct", () => made = new Link()));
        // Registering fails for a command that is already taken and must leave the activator from
        // the line above in place; otherwise made would stay null below.
        Assert.False(Commands.RegisterDeepLinkActivator("showproduct", () => new InvalidDeepLink()));
        var link = Commands.Parse(url);
        // A link without a known command must give an InvalidDeepLink and never call the
        // activator. The match is exact: "ShowProduct" is not "showproduct", and a link without a
        // scheme is none.
        Assert.Equal((command == null, command, argument), (link is InvalidDeepLink, made?.Parameters.Command, made?.Parameters.Base));
        // A parameter without a value, as in "?a", is dropped.
        Assert.Equal(parameters, string.Join(' ', made?.Parameters.Select(p => $"{p.Key}={p.Value}") ?? []));
    }

    /// <summary>
    /// 1980 passes the gate. 201520152015 is the year 2015 three times, after which the gate has
    /// closed without opening anything. The file address and the text that is no address get past
    /// the gate, but nothing is opened for them.
    /// </summary>
    [Theory]
    [InlineData("x://opengatedurl/https%3A%2F%2Fhost.example%2Fa%20b", "1980", "https://host.example/a%20b")]
    [InlineData("x://opengatedurl/https%3A%2F%2Fhost.example", "201520152015", null)]
    [InlineData("x://opengatedurl/file%3A%2F%2F%2Fetc%2Fpasswd", "1980", null)]
    [InlineData("x://opengatedurl/%24%28touch%20x%29", "1980", null)]
    [InlineData("x://showproduct/a.b.c", "1980", null)]              // the build names no store
    public void A_link_leads_out_only_past_the_gate_and_only_to_the_web(string url, string typed, string? opened)
    {
        test.App.OpenLink(url);
        // The link has already brought up a gate, so a second one is refused with false and its
        // callback must not run.
        Assert.False(GetService<IAgeGateService>()!.ShowAgeGate(_ => Assert.Fail("one gate is enough")));
        foreach (char digit in typed)
        {
            // Typed one by one with a pause, so that the gate can deal with each year before the
            // next begins.
            test.App.Keys.Type($"{digit}");
            test.Seconds(.4);
        }
        Assert.Equal(opened, browser.Opened);
        Assert.Null(test.App.Scenes.Find<AgeGate>());
    }

    [Fact]
    public void One_year_passes_one_gate()
    {
        bool passed = false;
        AgeGateController.Show(() => passed = true, null, null);
        test.Step();
        test.App.OpenLink("x://opengatedurl/https%3A%2F%2Fhost.example");
        // The link's gate lies over the first one. The first 1980 therefore opens the address
        // while passed is still false, and only the second 1980 answers the gate below.
        foreach (bool both in (bool[])[false, true])
        {
            test.App.Keys.Type("1980");
            test.Seconds(1);
            // The slash at the end comes from AbsoluteUri, which gives an empty path as "/".
            Assert.Equal(("https://host.example/", both), (browser.Opened, passed));
        }
    }

    /// <summary>A link that starts the program asks over the splash, and may still ask when the home screen is there.</summary>
    [Fact]
    public void The_back_key_closes_a_gate_that_has_outlived_its_scene()
    {
        test.Open("SCN_SplashWrenfield");
        test.App.OpenLink("x://opengatedurl/https%3A%2F%2Fhost.example");
        test.Open("SCN_MainMenu");
        test.Seconds(2);
        // The gate was opened over the splash and must still be there after the change of scene,
        // or the key press below would prove nothing.
        Assert.NotNull(test.App.Scenes.Find<AgeGate>());
        test.Press(Key.Escape);
        test.Step(2);
        Assert.Null(test.App.Scenes.Find<ModalView>());
    }

    [Theory]
    [InlineData("cat_brevind_forest", FeaturedContentType.CategoryFilter, "brevind_forest")]
    [InlineData("cat_nowhere", FeaturedContentType.None, "")]
    [InlineData("Cat_brevind_forest", FeaturedContentType.None, "")]
    [InlineData("ip_hivern", FeaturedContentType.IPFilter, "hivern")]
    [InlineData("dressup_character_x", FeaturedContentType.DressUpCharacterPlay, "x")]
    [InlineData("dressup_x", FeaturedContentType.DressUpPlay, "dressup_x")]
    [InlineData("play_a.b", FeaturedContentType.Play, "a.b")]
    [InlineData("decorate_room", FeaturedContentType.StickerbookPlay, "decorate_room")]
    public void A_content_id_says_what_opens_it(string contentId, FeaturedContentType type, string id)
    {
        // The start of the id decides, and its case counts. A category must exist, while a
        // character's name is taken unchecked. "dressup_character_x" also begins with "dressup_",
        // so the longer start has to win; it leaves "x", whereas "dressup_x" is kept whole.
        var request = ContentRequestBroadcast.FromContentId(contentId, ContentRequestOrigin.Other);
        Assert.Equal((type, id), (request.ContentType, request.ContentId));
    }

    /// <summary>It would lie over another screen, and its yes still empty all worlds.</summary>
    [Fact]
    public void A_link_waits_until_the_open_question_is_answered_and_never_leads_on_from_a_program_that_ends()
    {
        // The last question quits on any answer, so it has to stay last: the program is ending
        // after it.
        Action[] questions =
        [
            () => DialogService.Instance.ShowUserDialog("Well?", DialogButtonOptions.YesNo, _ => { }),
            () => DialogService.Instance.ShowLanguageView(),
            () => DialogService.Instance.ShowInfo("Look"),
            () => AgeGateController.Show(null, null, null),
            () => DialogService.Instance.ShowUserDialog("Leave?", DialogButtonOptions.YesNo, _ => test.App.Quit()),
        ];
        foreach (var ask in questions)
        {
            test.Open("SCN_MainMenu");
            test.Seconds(2);
            ask();
            test.App.OpenLink(Pages);
            // Time enough for the link to be followed if it did not wait for the answer.
            test.Seconds(2);
            Assert.Equal("Intro", Place());
            test.Press(Key.Escape);
            // After the first four questions the link is followed now. After the last one the
            // program is quitting, and the wait ends for that reason.
            test.Until(() => Place() == "PageGrid" || test.App.IsQuitting);
        }
        test.Seconds(2);
        // Checks the last question only: the program is ending and the link must not have led on.
        Assert.Equal("Intro", Place());
    }

    [Fact]
    public void A_link_that_starts_the_program_waits_for_the_question_that_a_child_has_brought_up_meanwhile()
    {
        test.Open("SCN_SplashWrenfield");
        test.App.OpenLink(Pages);
        test.Open("SCN_MainMenu");
        test.Seconds(.2);
        // The first press brings up the question, while the link is still waiting to be followed.
        // The second one, further down, closes it and sets the link free.
        test.Press(Key.Escape);
        test.Seconds(2);
        Assert.Equal("Intro", Place());
        test.Press(Key.Escape);
        test.Until(() => Place() == "PageGrid");
    }

    /// <summary>What was tapped opens a moment later. It must neither take the link's place nor wait for the next who goes there.</summary>
    [Theory]
    [InlineData(UIMenuStates.MenuState.IntroPlayScreen, "TheatreLamp")]
    [InlineData(UIMenuStates.MenuState.MainDressUpSelectMenu, "Character_quellin")]
    [InlineData(UIMenuStates.MenuState.MainMenu, "kelvaru.Pack1.tavik")]
    public void A_link_overtakes_what_a_child_has_just_tapped(UIMenuStates.MenuState home, string tapped)
    {
        // Queued first, so that the home opens at the place where the tapped object is.
        MessagingManager.Instance.QueueMessage(MenuStateBroadcast.channel, new MenuStateBroadcast { targetMenuState = home });
        test.Open("SCN_MainMenu");
        test.Seconds(2);
        test.Tap(test.App.Scenes.FindObject(tapped)!);
        // Three steps let the tap begin, but not yet open what it leads to, so the link arrives in
        // between.
        test.Step(3);
        test.App.OpenLink(Pages);
        test.Seconds(2);
        // A change of place may still be running behind the curtain, so the place is judged only
        // when it is open again.
        test.Until(() => !UIManagerService.Instance.IsCurtainClosed);
        Assert.Equal("PageGrid", Place());
        // A message left in a queue would be picked up by the next screen that listens and lead
        // the child away from there.
        Assert.DoesNotContain(MessagingManager.Instance.GetChannels().Values, channel => channel.HasQueuedItens);
    }

    /// <summary>Its page opens half a second after the tap.</summary>
    [Fact]
    public void A_link_overtakes_a_prize_that_a_child_has_just_tapped()
    {
        test.Open("scn_kvr_Kavuro");
        test.Seconds(2);
        var prize = test.App.Scenes.Find<PlaysetHost>()!.HandOut("kelvaru.Pack1.zebra", Vector3.Zero)!;
        prize.Object.Get<CustomizablePlaysetSticker>()!.OnTapped();
        // Halfway through the half second, so the prize's page is still to come when the link
        // arrives.
        test.Seconds(.25);
        test.App.OpenLink(Pages);
        test.Until(() => Place() == "PageGrid");
    }

    /// <summary>
    /// The home to which the first one leads, or its world, is just coming then. That must neither take what the second one asks for nor its place.
    /// </summary>
    [Theory]
    [InlineData(Pages, .3)]
    [InlineData("orvane://open?scope=content&content_id=play_kavuro", .39)]
    public void Of_two_links_the_last_one_counts(string first, double seconds)
    {
        test.Open("SCN_MainMenu");
        test.Seconds(2);
        test.App.OpenLink(first);
        test.Seconds(seconds);
        test.App.OpenLink(Pages);
        // Gives the first link time to come through late, so that the place below is the final one
        // and not just a passing one.
        test.Seconds(2);
        test.Until(() => !UIManagerService.Instance.IsCurtainClosed);
        Assert.Equal("PageGrid", Place());
    }

    /// <summary>
    /// A world that isn't known leads to the list of playsets and an unknown character to the
    /// dress-up menu. A parameter given twice, a scope in other case or text that is no link leaves
    /// the home as it was.
    /// </summary>
    [Theory]
    [InlineData(Pages, "PageGrid")]
    [InlineData("orvane://open?content_id=play_kelvaru.Pack1.Playsets.kavuro&scope=content#x", "kavuro")]
    [InlineData("orvane://open?scope=content&content_id=play_kavuro", "kavuro")]
    [InlineData("orvane://open?scope=content&content_id=play_nowhere", "Playsets")]
    [InlineData("orvane://open?scope=content&content_id=dressup_character_zorbo", "Clothes")]
    [InlineData("orvane://open?scope=content&content_id=dressup_character_nobody", "DressUp")]
    [InlineData("orvane://open?scope=Content&content_id=cat_brevind_forest", "Intro")]
    [InlineData("orvane://open?scope=content&scope=content&content_id=cat_brevind_forest", "Intro")]
    [InlineData("orvane://showproduct/a?k=1&k=2", "Intro")]
    [InlineData("orvane://open?a=b=c&&=", "Intro")]
    [InlineData("no link at all", "Intro")]
    [InlineData("", "Intro")]
    public void A_content_link_leads_to_what_it_names_and_a_bad_one_nowhere(string link, string shown)
    {
        test.Open("SCN_MainMenu");
        test.Seconds(2);
        test.App.OpenLink(link);
        // The home already shows "Intro", so the wait below would end at once for a bad link.
        // These seconds give it the time to do harm first.
        test.Seconds(3);
        test.Until(() => Place() == shown);         // a scene that is loaded takes the workers' time, not the steps'
    }

    /// <summary>
    /// Names the screen that is shown, or null if there is none of these. The first match counts,
    /// so the clothes menu wins over a hub that is also there. A world is named by the last part of
    /// its template id: "kelvaru.Pack1.Playsets.kavuro" gives "kavuro".
    /// </summary>
    string? Place() =>
        test.App.Scenes.Find<Orvane.DressUp.ClothesMenuController>()?.Object.Name ?? test.App.Scenes.Find<Orvane.Menus.HubScreen>()?.Object.Name
        ?? test.App.Scenes.Find<Orvane.Menus.IntroPlayCanvas>()?.Object.Name
        ?? test.App.Scenes.Find<PlaysetSceneController>()?.templateId.Split('.')[^1];

    /// <summary>
    /// Makes the parsed parameters readable for the tests. Execute does nothing, as only the
    /// parsing matters here.
    /// </summary>
    sealed class Link : DeepLink
    {
        public DeepLinksParameters Parameters => _params;
        public override void Execute() { }
    }

    sealed class Browser : IUrlOpener
    {
        /// <summary>
        /// The last address that was opened, or null if none was.
        /// </summary>
        public string? Opened { get; private set; }
        public void Open(Uri address) => Opened = address.AbsoluteUri;
    }
}
