/*
 * Enters the components of the dialogs, the age gate among them, in a type registry, and returns
 * the result of the last Add so that the caller can go on chaining.
 */
namespace Orvane.UI;

/// <summary>What the templates of the dialogs name.</summary>
static class DialogTypes
{
    public static TypeRegistry AddDialogs(this TypeRegistry types) => types
        .Add<AgeGate>()
        .Add<CloudSaveConflictDialogView>()
        .Add<CloudValueView>()
        .Add<DialogPicture>()
        .Add<DialogSign>()
        .Add<DialogView>()
        .Add<EmailSupportDialog>()
        .Add<ErrorDialogView>()
        .Add<GoToStoreReviewDialog>()
        .Add<KeptPicture>()
        .Add<LanguageItem>()
        .Add<LanguagesDialogView>()
        .Add<NotificationPermissionDialog>()
        .Add<UserDialogView>();
}
