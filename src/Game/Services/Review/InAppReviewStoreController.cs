namespace Wrenfield.Core;

/// <summary>Asks with a window of our own, which leads a grown-up to the store's page. Once in a run is enough, whatever the calendar says.</summary>
public sealed class InAppReviewStoreController : Singleton<InAppReviewStoreController>, IInAppReview
{
    public bool HasAsked { get; private set; }

    public void ShowInAppReview()
    {
        HasAsked = true;
        GetService<IDialogService>()?.ShowGoToStoreReviewDialog();
    }
}
