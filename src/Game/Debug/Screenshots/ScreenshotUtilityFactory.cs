namespace Wrenfield.Screenshots;

public static class ScreenshotUtilityFactory
{
    /// <summary>The menu for pictures comes only when a tester asks for it.</summary>
    public static void Create() { }
}
