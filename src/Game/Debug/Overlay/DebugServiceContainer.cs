namespace Wrenfield.DebugWindow;

/// <summary>The one way to the tools for testers. A family's program has none.</summary>
public static class DebugServiceContainer
{
    static App? program;
    static IDebugService? instance;

    public static IDebugService? Instance => program == App.Current ? instance : null;
    public static bool IsInitialized => Instance != null;

    /// <summary>Takes the place of whatever was there.</summary>
    public static void Create(IDebugService? debugService) => (program, instance) = (App.Current, debugService);
}
