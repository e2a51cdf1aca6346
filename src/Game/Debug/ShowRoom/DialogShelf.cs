/*
 * Puts up one button per dialog and shows how the last one ended. OnBegin pairs each label with a
 * call that opens the dialog and hands it Show or Closed, and both end in the Show that takes a
 * string. The conflict buttons write two picture files and build a fresh mock conflict at every
 * press.
 */
namespace Orvane.Debugging;

/// <summary>A button for every kind of dialog, and what it answered.</summary>
public sealed class DialogShelf : Component
{
    public SceneObject Buttons = null!;
    public Text Answer = null!;

    protected override void OnBegin()
    {
        var dialogs = DialogService.Instance;
        Add("Yes_No", () => dialogs.ShowUserDialog(DialogString.WifiWarning.GetLocalisedString(), DialogButtonOptions.YesNo, Show));
        Add("No_Yes", () => dialogs.ShowUserDialog(LocalisedTexts.Messages.ms_save_current_coloring_page, DialogButtonOptions.NoYes, Show));
        Add("Ok_Cancel",
            () => dialogs.ShowUserDialog(LocalisedTexts.Messages.ms_info_reset_playset_cant_be_undone, DialogButtonOptions.OkCancel, Show));
        Add("Only_Ok", () => dialogs.ShowUserDialog(DialogString.WarningAppOutOfDate.GetLocalisedString(), DialogButtonOptions.Ok, Show));
        Add("Leave", () => dialogs.ShowUserDialog(LocalisedTexts.Messages.ms_prompt_before_quit, DialogButtonOptions.NoYes, Show));
        Add("Notice", () => dialogs.ShowInfo(LocalisedTexts.Scanning.scan_gallery_permission_denied, Closed));
        Add("Brush_notice",
            () => dialogs.ShowInfoBrush(string.Format(LocalisedTexts.Seasonal.ssg_instruction_1, LocalisedTexts.Seasonal.szn_of_spring), Closed));
        Add("Error", () => dialogs.ShowError(DialogString.ErrorInsufficientDiskSpace_Download.GetLocalisedString(), "7", Closed));
        Add("Loading", () =>
        {
            dialogs.ShowLoadingOverlay(LocalisedTexts.Messages.ms_info_processing);
            // The overlay reports no answer, so it is taken down by a timer and the last answer
            // stays as it was.
            CallLater(dialogs.HideLoadingOverlay, 3);
        });
        Add("Review", () => dialogs.ShowGoToStoreReviewDialog(Closed));
        Add("Support", () => dialogs.ShowEmailSupportDialog(Closed));
        Add("Conflict", () => dialogs.ShowCloudConflictUserDialog(Conflict(), Show));
        Add("Solve_conflict", () =>
        {
            var conflict = Conflict();
            // Unlike the button above, this goes through the resolver and then applies the choice,
            // so the answer also names the file that won.
            CloudSaveConflictResolver.DisplayConflictResolutionUI(dialogs, conflict, choice =>
            {
                Log.Info($"Accepted {choice.ToString().ToUpperInvariant()}");
                // Choosing Current gives "Current, bus.png".
                Show($"{choice}, {Path.GetFileName(conflict.SolveConflict(choice).Value?.Value?.LocalPath)}");
            });
        });
        // Made here and not by the dialog service, so its finished event has to be connected by
        // hand.
        Add("News", () => App.Assets.Load<Template>("UI/NotificationPermissionDialog")!.Instantiate()
            .Get<NotificationPermissionDialog>()!.NotificationPermissionDialogFinished += Closed);
        Add("Language", () => dialogs.ShowLanguageView(Closed));

        void Add(string label, Action open) => Choices.AddButton(Buttons, label, open);
    }

    void Show(DialogResult result) => Show($"{result}");
    void Closed() => Show("Closed");

    void Show(string answer)
    {
        Answer.Value = $"Last answer: {answer}";
        // After Closed the object is called "AnswerClosed".
        Answer.Object.Name = $"Answer{answer}";      // a script can wait for it
    }

    /// <summary>
    /// The current version is the newer one: "bus" is from now, "torn-page" from three days ago.
    /// </summary>
    MockConflict Conflict() => new(Version("bus", days: 0), Version("torn-page", days: 3));

    /// <summary>Today's is on this device, an older one in the cloud.</summary>
    RecordedValue<Uri> Version(string picture, int days)
    {
        string file = Path.Combine(App.DataFolder, "ShowRoom", $"{picture}.png");
        // The pictures are assets, but a conflict holds file addresses, so each is written to the
        // data folder first.
        AtomicFile.Write(file, App.Assets.Load<byte[]>($"Pictures/Dialogs/{picture}.png")!);
        var changed = App.Clock.UtcNow.AddDays(-days);
        // Both times are the same, and any age above 0 marks the version as the cloud's.
        return new RecordedValue<Uri>(changed, changed, new Uri(file), inTheCloud: days > 0);
    }

    sealed record MockConflict(RecordedValue<Uri> Current, RecordedValue<Uri> Incomining) : IConflict<Uri>
    {
        /// <summary>
        /// Any choice other than Current yields the incoming version.
        /// </summary>
        public WaitForValue<Uri> SolveConflict(ConflictChoice choice) =>
            new NotFetchedWaitForValue<Uri>(choice == ConflictChoice.Current ? Current : Incomining);
    }
}
