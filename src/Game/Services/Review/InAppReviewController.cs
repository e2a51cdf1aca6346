namespace Wrenfield.Core;

/// <summary>Asks for a review when its object appears, if the day has come.</summary>
public sealed class InAppReviewController : Component
{
    IInAppReviewService service = null!;
    uint inAppReviewRequestID;

    protected override void OnCreate()
    {
        if (!ServiceContainer.HasService<IInAppReviewService>())
        {
            ServiceContainer.AddService<IInAppReviewService>(InAppReview.Instance);
        }
        service = GetService<IInAppReviewService>()!;
    }

    protected override void OnBegin() => inAppReviewRequestID = service.ShowInAppReview();
    protected override void OnTeardown() => service.CancelInAppReview(inAppReviewRequestID);
}
