namespace Wrenfield.Core;

/// <summary>Asks now and then whether the family likes the program.</summary>
public interface IInAppReviewService
{
    /// <returns>A number by which it can be taken back in the same step; 0 when it is too early to ask.</returns>
    uint ShowInAppReview(Action? callback = null);
    void CancelInAppReview(uint id);
}
