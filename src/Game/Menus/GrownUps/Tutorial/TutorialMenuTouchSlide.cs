namespace Orvane.Menus;

/// <summary>Turns the pages of the tutorial with a finger: one page for each touch.</summary>
public sealed class TutorialMenuTouchSlide : Component, IBeginDrag, IDrag
{
    /// <summary>Share of the window's width.</summary>
    const float fingerActionSensitivity = .05f;

    public TutorialMenuController tutorialMenuController = null!;

    bool hasTurned;

    public void OnBeginDrag(PointerEvent pointer) => hasTurned = false;

    public void OnDrag(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        if (hasTurned || way.Length() <= App.Screen.Size.X * fingerActionSensitivity)
        {
            return;
        }
        hasTurned = true;
        if (MathF.Abs(way.X) <= MathF.Abs(way.Y))
        {
            return;
        }
        if (way.X > 0 != App.Fonts.IsRightToLeft)
        {
            tutorialMenuController.PreviousScreen();
        }
        else
        {
            tutorialMenuController.NextScreen();
        }
    }
}
