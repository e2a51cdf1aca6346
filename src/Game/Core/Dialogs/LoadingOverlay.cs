namespace Orvane;

static class LoadingOverlay
{
    /// <summary>Shows that something is going on, and lets nobody touch the screen until it has ended, however it ends.</summary>
    /// <param name="dialogs">null for a scene that was opened by itself: then there is nothing to see.</param>
    public static async Task<T> ShowWhile<T>(this IDialogService? dialogs, Func<Task<T>> work)
    {
        dialogs?.ShowLoadingOverlay(LocalisedTexts.Messages.ms_info_processing);
        try
        {
            return await work();
        }
        finally
        {
            dialogs?.HideLoadingOverlay();
        }
    }
}
