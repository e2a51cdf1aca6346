namespace Wrenfield.Core;

/// <summary>The way on which a system lets a family write a review.</summary>
public interface IInAppReview
{
    void ShowInAppReview();
}
