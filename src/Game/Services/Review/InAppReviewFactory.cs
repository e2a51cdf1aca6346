namespace Wrenfield.Core;

public static class InAppReviewFactory
{
    /// <returns>Nothing in a build without a page in a store, and when the family has been asked in this run.</returns>
    /// <param name="configuration">Only stores on the web need it.</param>
    public static IInAppReview? Create(InAppReviewConfiguration? configuration = null) =>
        Addresses.StorePage != "" && !InAppReviewStoreController.Instance.HasAsked ? InAppReviewStoreController.Instance : null;
}
