namespace Wrenfield.AnnouncementsUI;

/// <summary>The news as the first screen sees them.</summary>
public interface ILandingCanvas
{
    void Hide();

    /// <summary>Chooses what to show.</summary>
    void Reset();

    /// <summary>The screen has opened: it may come now.</summary>
    void EnableSidePanelDisplay();
}
