/*
 * Plays through the settings, credits, tutorial, dialogs and age gate of the home scene, with a
 * build configuration that holds test addresses. Each test opens the scene through the inherited
 * test helper, lets time pass in steps or seconds, and taps objects by name with Tap. A recording
 * Browser takes the place of the system's, so a test can tell which addresses would have been
 * opened. Settings, files and screen size are prepared before the scene is opened, so that it
 * starts with them.
 */
using static Orvane.UI.UIMenuStates;

namespace Game.Tests.Menus;

/// <summary>The pages for grown-ups and the gate before them, in the real home scene of a build that has all addresses.</summary>
public sealed class GrownUpsTests : ProgramTests
{
    /// <summary>
    /// The link tests expect these values back: the website gets "terms/" or "privacy/" appended,
    /// and the bare support address comes out with "mailto:" before it.
    /// </summary>
    const string Configuration = """
        <Configuration>
          <Meta Key="App.BundleId" Value="com.example.paper" /><Meta Key="App.Deployment" Value="production" />
          <Meta Key="Links.Website" Value="https://maker.example/" /><Meta Key="Links.StorePage" Value="https://store.example/item/" />
          <Meta Key="Links.Support" Value="help@maker.example" /><Meta Key="Links.Imprint" Value="mailto:info@maker.example" />
          <Meta Key="Links.Register" Value="https://register.example" /><Meta Key="Links.Disputes" Value="https://disputes.example" />
        </Configuration>
        """;

    readonly Browser browser = new();

    /// <summary>
    /// The base constructor sets up the program with this configuration first; only then is there
    /// an App whose opener can be replaced. xUnit makes a new instance for each case, so the list
    /// of opened addresses starts empty.
    /// </summary>
    public GrownUpsTests() : base(TestApp.BuiltInWith(("Data/Config/AppConfig.xml", Configuration))) => App.UrlOpener = browser;

    /// <summary>
    /// Reckons from the program's clock, so the cases hold in any year: if it shows 2025, age 18
    /// gives "2007" and age -1 gives "2026".
    /// </summary>
    string Born(int age) => $"{App.Clock.Now.Year - age}";

    /// <summary>
    /// Each entry in ages is one attempt. 18 and 99 pass while 17 and 100 miss, which marks both
    /// edges. Two misses still leave a third attempt, as "17 17 40" shows; the third miss in "17
    /// 100 -1" gives the answer "fail".
    /// </summary>
    [Theory]
    [InlineData("18", "pass")]
    [InlineData("99", "pass")]
    [InlineData("17 100 -1", "fail")]
    [InlineData("17 17 40", "pass")]
    [InlineData("17 close", "close")]
    [InlineData("back", "close")]
    public void The_gate_lets_grown_ups_through_and_gives_one_answer(string ages, string answer)
    {
        var heard = new List<string>();
        test.Open("SCN_MainMenu");
        test.Seconds(1);
        AgeGateController.Show(() => heard.Add("pass"), () => heard.Add("fail"), () => heard.Add("close"));
        test.Seconds(1);
        foreach (string age in ages.Split(' '))
        {
            // Checked before every attempt: a miss must not have called anything yet, and the
            // places must be empty again.
            Assert.Empty(heard);
            Assert.Equal("____", Year);
            switch (age)
            {
                case "close":
                    Tap("CloseButton");
                    break;
                case "back":
                    test.Press(Key.Escape);
                    break;
                default:
                    string year = Born(int.Parse(age));
                    // Types a 9, deletes it and taps the first real digit, so the delete key and
                    // the digit buttons are tried before the keyboard takes over.
                    Tap("Digits/9 Delete Digits/" + year[0]);
                    Assert.Equal(year[0] + "___", Year);
                    App.Keys.Type(year[1..] + "7");         // what comes while it thinks is lost
                    break;
            }
            test.Seconds(1);
        }
        // The whole list is compared, so an answer given twice fails as well as a wrong one.
        Assert.Equal([answer], heard);
        Assert.False(AgeGate.ShowingAgeGate);
    }

    /// <summary>
    /// One wide screen and one of 4:3, since the room for a text depends on the shape.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    public void In_no_language_a_text_is_cut_or_shows_boxes(int width, int height)
    {
        App.Screen.Change(new(width, height));
        test.Open("SCN_MainMenu");
        test.Seconds(2);
        var dialogs = DialogService.Instance;
        var wrong = new SortedSet<string>();
        // The scene stays open through all languages, so each round must close what it opened.
        // Failures are collected, and one run shows them for all languages.
        foreach (var language in Localisation.Instance.Languages)
        {
            Localisation.Instance.SetLanguage(language);
            Show(MenuState.SettingsMenuScreen);
            Look(App.Scenes.Find<SettingsMenuController>()!);
            App.Scenes.Find<SettingsMenuController>()!.OnFAQ();
            Look(App.Scenes.Find<FAQController>()!);
            // Leaves the questions page before the next page is opened from the settings.
            test.Press(Key.Escape);
            test.Step();
            App.Scenes.Find<SettingsMenuController>()!.OnGermanPrivacyPolicy();
            Look(App.Scenes.Find<GermanPrivacyPolicyController>()!);
            test.Press(Key.Escape);
            test.Step();
            Show(MenuState.CreditsScreen);
            Look(App.Scenes.Find<CreditsMenuController>()!);
            Show(MenuState.TutorialScreen);
            var tutorial = App.Scenes.Find<TutorialMenuController>()!;
            // Visits nine pages; the wait lets each page change finish before its texts are
            // measured.
            for (int page = 0; page < 9; page++, tutorial.NextScreen())
            {
                test.Seconds(.6);
                Look(tutorial);
            }
            Show(MenuState.IntroPlayScreen);
            // No callbacks are needed, because the gate is only looked at and then closed.
            AgeGateController.Show(null, null, null);
            Look(App.Scenes.Find<AgeGate>()!);
            App.Scenes.Find<AgeGate>()!.ExitAgeGateButton();
            // The dialogs are opened together and examined in one go below the service that holds
            // them.
            dialogs.ShowUserDialog(LocalisedTexts.Messages.ms_info_reset_playset_cant_be_undone, DialogButtonOptions.YesNo, null);
            dialogs.ShowInfo(LocalisedTexts.Messages.ms_info_all_playset_deleted);
            dialogs.ShowError(LocalisedTexts.Messages.ms_error_parents_only);
            dialogs.ShowLanguageView();
            dialogs.ShowGoToStoreReviewDialog();
            dialogs.ShowEmailSupportDialog();
            Look(dialogs);
            // Removed by hand, so that no dialog in this language is still there in the next
            // round.
            foreach (var dialog in App.Scenes.FindAll<ModalView>())
            {
                dialog.Object.Destroy();
            }
            test.Step();

            void Look(Component panel)
            {
                test.Step(2);
                // Line breaks are taken out before asking the fonts, because they have no glyph of
                // their own. The set joins repeats of the same text in the same place.
                wrong.UnionWith(from text in panel.Object.GetAllBelow<Text>()
                                where !text.Fits || !App.Fonts.CanShow(text.Value.Replace("<br>", "").ReplaceLineEndings(""))
                                select $"{language.Code} {text.Object.FullPath}: {text.Value}");
            }
        }
        Assert.Empty(wrong);
        // ShowError above causes such a complaint on purpose; any other one fails the test.
        Assert.DoesNotContain(test.Complaints, complaint => !complaint.Contains("Showing error"));

        void Show(MenuState state)
        {
            App.Scenes.Find<UIController>()!.ShowMenu(state);
            test.Step(3);
        }
    }

    [Fact]
    public void A_page_begins_at_the_side_from_which_its_language_is_read()
    {
        test.Open("SCN_MainMenu");
        test.Seconds(1);
        // German comes again after Arabic to show that the turned layout is also turned back.
        foreach (var (code, fromRight) in new[] { ("de", false), ("ar", true), ("de", false) })
        {
            // The page is already open when the language changes, so it has to rearrange itself in
            // place.
            Show(MenuState.SettingsMenuScreen);
            Localisation.Instance.SetLanguage(Localisation.Instance.Languages.Single(language => language.Code == code));
            test.Step();
            var header = App.Scenes.FindObject("Settings/Header")!;
            // Read from the right, the back button stands to the right of the padlock; otherwise
            // to its left.
            Assert.Equal(fromRight, header.Find("Back")!.Transform.WorldPosition.X > header.Find("Padlock")!.Transform.WorldPosition.X);
            Show(MenuState.CreditsScreen);
            // M11 is the horizontal scale in world space; a mirrored parent would make it
            // negative.
            Assert.True(App.Scenes.FindObject("Maker/Picture/Stage")!.Transform.World.M11 > 0, $"the wren is mirrored in {code}");
        }

        void Show(MenuState state)
        {
            App.Scenes.Find<UIController>()!.ShowMenu(state);
            test.Seconds(1);
        }
    }

    /// <summary>A child who taps everything and types numbers, but no year of a grown-up.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_leads_out_of_the_program_without_the_gate(int seed)
    {
        // A date long past makes the review dialog due, so it is among the things the child may
        // tap.
        App.Settings.Set("Common.Marketing.InAppReview.NextView", "1");
        // A fixed seed repeats the same taps, so a failure can be played again.
        var random = new Random(seed);
        var seen = new HashSet<string>();
        test.Open("SCN_MainMenu");
        for (int i = 0; i < 250; i++)
        {
            // Waits from nothing up to 1.5 seconds, so taps also fall into running animations.
            test.Seconds(random.NextDouble() * 1.5);
            // Without the digits 1 and 2 no year such as 1985 or 2007 can come about by chance.
            var buttons = App.Scenes.FindAll<Button>().Where(button => IsInView(button.Object) && button.Object.Name is not ("1" or "2")).ToList();
            // One turn in twelve goes back, and so does a turn with nothing to tap, so the walk
            // cannot get stuck there.
            if (buttons.Count == 0 || random.Next(12) == 0)
            {
                test.Press(Key.Escape);
                continue;
            }
            var button = buttons[random.Next(buttons.Count)];
            seen.Add(button.Object.Name);
            test.Tap(button.Object);
            if (App.IsQuitting || App.Scenes.Active.Name != "SCN_MainMenu")
            {
                test.Open("SCN_MainMenu");
            }
        }
        // Shows that the walk did reach the door to the grown-ups' pages; without it, an empty
        // list of addresses would prove little.
        Assert.Contains("GrownUps", seen);
        Assert.Empty(browser.Opened);
    }

    /// <summary>
    /// The button brings up the gate, a year of birth passes it, and the names in then are tapped
    /// behind it. An empty then means that passing the gate opens the address by itself.
    /// </summary>
    [Theory]
    [InlineData("GrownUps", "Terms", "https://maker.example/terms/")]
    [InlineData("Intro/Privacy", "", "https://maker.example/privacy/")]
    [InlineData("GrownUps", "Questions Response", "mailto:help@maker.example")]
    public void Behind_the_gate_the_links_lead_where_the_build_says(string button, string then, string address)
    {
        test.Open("SCN_MainMenu");
        test.Seconds(2);
        Tap(button);
        App.Keys.Type(Born(40));
        test.Seconds(2);
        Tap(then);
        Assert.Equal([address], browser.Opened);
    }

    [Fact]
    public void Clearing_the_playsets_asks_first_and_leaves_the_paintings()
    {
        // Both files and both settings exist before the scene opens; what differs afterwards was
        // done by the reset.
        string save = Write("PlaysetSaves/kelvaru.xml"), painting = Write("Data/UserStickers/zebra_UserColor.jpg");
        App.Settings.Set(SettingsStoreKeys.PlaysetGlimmerholtGatesOpened, 1);
        App.Settings.Set(SettingsStoreKeys.PlaysetGlimmerholtWinterPatch, "{}");
        test.Open("SCN_MainMenu");
        App.Scenes.Find<UIController>()!.ShowMenu(MenuState.SettingsMenuScreen);
        test.Seconds(1);

        // Refusing must leave the save alone; the second round agrees and deletes it together with
        // the settings.
        Tap("ResetPlaysets NegativeButton");
        Assert.True(File.Exists(save));
        Tap("ResetPlaysets PositiveButton");
        Assert.Equal((false, true, false, false), (File.Exists(save), File.Exists(painting),
            App.Settings.Has(SettingsStoreKeys.PlaysetGlimmerholtGatesOpened), App.Settings.Has(SettingsStoreKeys.PlaysetGlimmerholtWinterPatch)));
        Assert.Equal(LocalisedTexts.Messages.ms_info_all_playset_deleted, App.Scenes.Find<DialogView>()!.textComponent!.Value);

        string Write(string path)
        {
            path = Path.Combine(test.Folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, "");
            return path;
        }
    }

    /// <summary>
    /// An empty or unreadable date is not asked about but set one day ahead. A date long past asks:
    /// with 0 views the count becomes 1 and the next date is 2 days off; with 2 views it returns to
    /// 0 and the next is 365 days off.
    /// </summary>
    [Theory]
    [InlineData("", 0, false, 0, 1)]
    [InlineData("no date", 1, false, 1, 1)]
    [InlineData("1", 0, true, 1, 2)]
    [InlineData("1", 2, true, 0, 365)]
    public void A_review_is_asked_for_when_its_day_has_come(string nextView, int views, bool asked, int viewsThen, int daysThen)
    {
        const string key = "Common.Marketing.InAppReview.";
        App.Settings.Set(key + "NextView", nextView);
        App.Settings.Set(key + "NumViews", views);
        test.Open("SCN_MainMenu");
        test.Seconds(1);
        Assert.Equal(asked, App.Scenes.Find<GoToStoreReviewDialog>() != null);
        // The date is stored as a Windows file time in text. Parsing throws on anything else, so
        // "no date" must have been replaced. Rounding absorbs the seconds that have passed since
        // it was written.
        double days = (DateTime.FromFileTimeUtc(long.Parse(App.Settings.GetText(key + "NextView"))) - App.Clock.UtcNow).TotalDays;
        Assert.Equal((viewsThen, daysThen), (App.Settings.GetInt(key + "NumViews"), (int)Math.Round(days)));
    }

    /// <summary>
    /// Joins the places of the gate in order; an empty one shows "_", so an untouched gate reads
    /// "____".
    /// </summary>
    string Year => string.Concat(App.Scenes.Find<AgeGate>()!.inputFieldText.Select(place => place.Value));

    /// <summary>
    /// Takes names separated by blanks and taps them in turn; an empty string does nothing. A
    /// missing object throws, and one still out of view after scrolling fails, so a tap cannot
    /// silently miss.
    /// </summary>
    void Tap(string names)
    {
        foreach (string name in names.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var target = App.Scenes.FindObject(name) ?? throw new InvalidOperationException($"there is no '{name}'");
            if (!IsInView(target))
            {
                // Without a scroll view above the target, nothing is assigned and the check below
                // decides.
                target.GetAbove<ScrollView>()?.VerticalPosition = 0;
                test.Step(2);
            }
            Assert.True(IsInView(target), $"{name} is out of reach");
            test.Tap(target);
            test.Seconds(.7);
        }
    }

    sealed class Browser : IUrlOpener
    {
        public List<string> Opened { get; } = [];
        /// <summary>
        /// Keeps the normalised form of the address, so the expected texts must be written that
        /// way, with a slash after a bare host.
        /// </summary>
        public void Open(Uri address) => Opened.Add(address.AbsoluteUri);
    }
}
