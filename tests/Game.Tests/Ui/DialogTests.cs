/*
 * Drives the dialog service as a user would, by the back key and by taps on named buttons, and
 * checks which answers come back, which dialogs stay open and when the screen behind hears the
 * key. The constructor registers the services and puts ScreenBehind on the listener stack before a
 * dialog opens, so a press that gets past the dialogs shows in its count. Do performs one command
 * with a wait on both sides, and Hear collects the answers in order.
 */
namespace Game.Tests.Ui;

public sealed class DialogTests : IDisposable
{
    const string Escape = "Escape";

    readonly TestApp test = new(GameTypes.Register, null, TestApp.BuiltIn);
    readonly DialogService dialogs;
    readonly ScreenBehind behind = new();
    readonly List<string> heard = [];

    public DialogTests()
    {
        ServiceContainer.AddService<IHardwareButtonService>(OrvaneHardwareButtonService.Instance);
        ServiceContainer.AddService<IDialogService>(dialogs = DialogService.Instance);
        ServiceContainer.AddService<IAudioManagementService>(null);
        ServiceContainer.AddService(new AnalyticsService());
        // Taps need an event system, and it has to outlive the scene because one test opens
        // another scene and taps afterwards.
        test.App.Assets.Load<Template>("Templates/EventSystem")!.Instantiate().KeepAcrossScenes();
        OrvaneHardwareButtonService.Instance.PushListener(behind);
    }

    int Open => test.App.Scenes.FindAll<ModalView>().Count;

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Escape gives the declining answer, No or Cancel, in whatever order the buttons stand. With
    /// Ok alone there is nothing to decline, so nothing is reported and the dialog stays open.
    /// </summary>
    [Theory]
    [InlineData(DialogButtonOptions.YesNo, "PositiveButton", "Yes")]
    [InlineData(DialogButtonOptions.YesNo, "NegativeButton", "No")]
    [InlineData(DialogButtonOptions.NoYes, "PositiveButton", "Yes")]
    [InlineData(DialogButtonOptions.NoYes, Escape, "No")]
    [InlineData(DialogButtonOptions.OkCancel, "PositiveButton", "Ok")]
    [InlineData(DialogButtonOptions.OkCancel, Escape, "Cancel")]
    [InlineData(DialogButtonOptions.Ok, "ContinueButton", "Ok")]
    [InlineData(DialogButtonOptions.Ok, Escape, null)]
    public void A_question_reports_its_answer(DialogButtonOptions buttons, string command, string? answer)
    {
        dialogs.ShowUserDialog("Well?", buttons, Hear);
        Do(command);
        // SingleOrDefault gives null for no answer and throws for two, so a double report fails
        // here as well.
        Assert.Equal((answer, answer == null ? 1 : 0, 0), (heard.SingleOrDefault(), Open, behind.Heard));
    }

    [Fact]
    public void Two_fingers_on_two_answers_give_one()
    {
        dialogs.ShowUserDialog("Well?", DialogButtonOptions.YesNo, Hear);
        var view = test.App.Scenes.Find<UserDialogView>()!;
        // No step passes between the two calls, so the second one reaches a view that has just
        // answered.
        view.PositiveButtonPressed();
        view.NegativeButtonPressed();
        Assert.Equal(["Yes"], heard);
    }

    [Fact]
    public void The_second_press_of_an_impatient_child_does_not_answer_the_question_that_the_first_one_brought()
    {
        // The first Escape opens the question through this listener. The second comes 0.2 seconds
        // later and must be swallowed, while the one that Do sends after more than a second
        // counts.
        OrvaneHardwareButtonService.Instance.PushListener(new Asking(() => dialogs.ShowUserDialog("Keep it?", DialogButtonOptions.NoYes, Hear)));
        test.Press(Key.Escape);
        test.Seconds(.2);
        test.Press(Key.Escape);
        test.Seconds(1);
        Assert.Empty(heard);
        Do(Escape);
        Assert.Equal(["No"], heard);
    }

    sealed class Asking(Action ask) : IHardwareButtonListener
    {
        public void BackButton() => ask();
    }

    [Fact]
    public void Escape_closes_dialogs_from_the_top_and_then_belongs_to_the_screen_again()
    {
        dialogs.ShowInfo("Look", () => heard.Add("info"));
        dialogs.ShowInfoBrush("Color", () => heard.Add("brush"));
        dialogs.ShowError("Oh", "7", () => heard.Add("error"));
        dialogs.ShowGoToStoreReviewDialog(() => heard.Add("review"));
        dialogs.ShowEmailSupportDialog(() => heard.Add("support"));
        dialogs.ShowLanguageView(() => heard.Add("language"));
        dialogs.ShowCloudConflictUserDialog(Conflict(), Hear);
        // Seven dialogs take seven presses, from the last opened to the first, and the eighth
        // reaches the screen.
        for (int i = 0; i < 8; i++)
        {
            Do(Escape);
        }
        Assert.Equal(["Cancel", "language", "support", "review", "error", "brush", "info"], heard);
        // The review dialog leaves its setting at 1 even when it is closed by Escape.
        Assert.Equal((1, 1), (behind.Heard, test.App.Settings.GetInt(SettingsStoreKeys.UserReviewedAppPrefString)));
        Assert.Empty(dialogs.Object.Children);
    }

    /// <summary>
    /// The second A is refused at 0.5 seconds. The third passes at 1.0, because the wait runs from
    /// the one shown at 0 and not from the refused one. B passes at once, and so does the A after
    /// it, since the comparison is with the last error shown.
    /// </summary>
    [Fact]
    public void The_same_error_waits_a_second_from_when_it_was_last_shown()
    {
        (string Text, double Later)[] errors = [("A", 0), ("A", .5), ("A", .5), ("B", 0), ("A", 0), ("A", 0)];
        bool[] shown = [.. errors.Select(error =>
        {
            test.Seconds(error.Later);
            return dialogs.ShowError(error.Text);
        })];
        Assert.Equal([true, false, true, true, true, false], shown);
        Assert.Equal(4, Open);
    }

    [Fact]
    public void There_is_one_loading_overlay_and_only_the_program_takes_it_away()
    {
        dialogs.HideLoadingOverlay();
        dialogs.ShowLoadingOverlay("first");
        dialogs.ShowLoadingOverlay("second");
        Do(Escape);
        Assert.Equal(("first", 0), (Assert.Single(test.App.Scenes.FindAll<DialogView>()).textComponent!.Value, behind.Heard));
        dialogs.HideLoadingOverlay();
        test.Step();
        Assert.Equal((0, 1), (Open, behind.Heard));         // the press has waited
    }

    [Fact]
    public void An_error_during_a_wait_has_the_back_key_also_when_that_is_over()
    {
        dialogs.ShowLoadingOverlay("Wait");
        dialogs.ShowError("Oh");
        // The overlay was opened first and goes first, so its removal must not cost the error
        // above it its place on the listener stack.
        dialogs.HideLoadingOverlay();
        Do(Escape);
        Assert.Equal((0, 0), (Open, behind.Heard));
    }

    [Fact]
    public void A_dialog_that_outlives_its_scene_leaves_the_back_key_to_the_next_screen()
    {
        dialogs.ShowInfo("Look");
        dialogs.ShowLoadingOverlay("Wait");
        test.Open("PrintablePages");
        test.Step(2);
        // This listener arrives after the old dialog and overlay, and closing those two must not
        // take it off the stack.
        OrvaneHardwareButtonService.Instance.PushListener(behind);
        dialogs.HideLoadingOverlay();
        Do("CloseButton");
        Do(Escape);
        Assert.Equal((0, 1), (Open, behind.Heard));
    }

    [Fact]
    public void A_chosen_language_reaches_the_dialog_below_at_once()
    {
        dialogs.ShowUserDialog("Well?", DialogButtonOptions.YesNo, Hear);
        dialogs.ShowLanguageView();
        // The choice also closes the language view, which is why one dialog is left below.
        Do("de");
        Assert.Equal(("Ja", 1), (test.App.Scenes.FindObject("PositiveButton")!.GetBelow<Text>()!.Value, Open));
    }

    [Fact]
    public void Every_dialog_holds_every_text_in_every_language()
    {
        string[] terms =
            [.. test.App.Assets.Load<TermTable>("Terms/en-US")!.Texts.Keys.Where(key => key.Split('/')[0] is "Messages" or "Scanning" or "Seasonal")];
        dialogs.ShowUserDialog("", DialogButtonOptions.YesNo, Hear);
        dialogs.ShowUserDialog("", DialogButtonOptions.Ok, Hear);
        dialogs.ShowInfo("");
        dialogs.ShowInfoBrush("");
        dialogs.ShowError("");
        dialogs.ShowLoadingOverlay("");
        // Collected before the remaining dialogs open, so these are the six messages whose text
        // comes from the caller. The dialogs opened later keep their own texts.
        Text[] messages = [.. dialogs.Object.GetAllBelow<Text>().Where(text => text.Object.Name == "Message")];
        dialogs.ShowGoToStoreReviewDialog();
        dialogs.ShowEmailSupportDialog();
        dialogs.ShowLanguageView();
        dialogs.ShowCloudConflictUserDialog(Conflict(), Hear);
        test.App.Assets.Load<Template>("UI/NotificationPermissionDialog")!.Instantiate(dialogs.Object);
        test.Step();

        var tooLong = new SortedSet<string>();
        foreach (var language in Localisation.Instance.Languages)
        {
            Localisation.Instance.SetLanguage(language);
            foreach (string term in terms)
            {
                Array.ForEach(messages, message => message.Value = Localisation.Instance.GetLocalization(term)!);
                // Buttons and titles are measured too, since they change with the language. The
                // set holds each misfit once, so a single failure names them all.
                tooLong.UnionWith(dialogs.Object.GetAllBelow<Text>().Where(text => !text.Fits).Select(text => text.Value));
            }
        }
        // If the "Message" objects were renamed, no term would be measured and the test would pass
        // for nothing; the count prevents that.
        Assert.Equal(6, messages.Length);
        Assert.Empty(tooLong);
    }

    /// <summary>Of files that aren't there: the dialog has to open all the same.</summary>
    Versions Conflict()
    {
        var version = new RecordedValue<Uri>(default, test.App.Clock.UtcNow, new Uri(Path.Combine(test.Folder, "gone.png")), inTheCloud: true);
        return new Versions(version, version);
    }

    void Hear(DialogResult answer) => heard.Add(answer.ToString());

    /// <summary>Once the sign hangs: the back key, or a tap on an object.</summary>
    void Do(string command)
    {
        // A press too soon after a dialog has opened is ignored, as the test of the impatient
        // child shows, so the command waits first.
        test.Seconds(.5);
        if (command == Escape)
        {
            test.Press(Key.Escape);
        }
        else
        {
            test.Tap(test.App.Scenes.FindObject(command)!);
        }
        test.Seconds(.5);
    }

    sealed record Versions(RecordedValue<Uri> Current, RecordedValue<Uri> Incomining) : IConflict<Uri>
    {
        public WaitForValue<Uri> SolveConflict(ConflictChoice choice) => throw new NotSupportedException();
    }

    sealed class ScreenBehind : IHardwareButtonListener
    {
        public int Heard;

        public void BackButton() => Heard++;
    }
}
