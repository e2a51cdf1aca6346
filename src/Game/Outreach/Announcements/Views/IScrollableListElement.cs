namespace Wrenfield.AnnouncementsUI;

public interface IScrollableListElement
{
    /// <param name="percent">1 in the middle of the list, 0 from the next place on.</param>
    void FocusUpdate(float percent);

    /// <summary>It came into the middle, or left it.</summary>
    event Action<bool> OnFocus;
}
