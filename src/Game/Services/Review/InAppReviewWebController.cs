namespace Wrenfield.Core;

/// <summary>For systems whose store takes reviews on a page of its own. This isn't one.</summary>
public sealed class InAppReviewWebController : IInAppReview
{
    public void ShowInAppReview() => Log.Error("Invalid platform: InAppReviewWebController is not supported on this platform");
}
