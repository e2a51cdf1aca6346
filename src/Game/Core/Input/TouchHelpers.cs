namespace Wrenfield.Inputs;

public static class TouchHelpers
{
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
