namespace Wrenfield.Inputs;

/// <summary>
/// Where props ask for fingers that nobody reports to them. The window's own list also has the pairs that the wheel and the further
/// mouse buttons make, which are no fingers to a prop.
/// </summary>
public static class TouchHelpers
{
    /// <summary>Those that are down, and those that were lifted in this step.</summary>
    public static IReadOnlyList<TouchInfo> Fingers => GetService<IInputGestureService>()?.Fingers ?? [];

    /// <summary>The record of a finger; false and an empty record when there is none.</summary>
    public static bool TryGetTouch(out TouchInfo touchInfo, int touchID)
    {
        touchInfo = new TouchInfo();
        if (GetService<IInputGestureService>() is not { } gestures)
        {
            return false;
        }
        try
        {
            touchInfo = gestures.GetInputService().GetTouch(touchID);
            return true;
        }
        catch (KeyNotFoundException)
        {
            return false;
        }
    }
}
