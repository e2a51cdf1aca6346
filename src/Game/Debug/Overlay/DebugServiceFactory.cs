namespace Wrenfield.DebugUtility;

public static class DebugServiceFactory
{
    /// <summary>
    /// The tools are within reach of a staging build, but rest: they would hold on to the log and draw over every scene.
    /// <see cref="DebugService"/> takes their place once a tester asks for them.
    /// </summary>
    public static void Create(int logHistoryLength, int canvasSortingOrder)
    {
        if (DebugServiceContainer.IsInitialized)
        {
            Log.Warning("Attempted to create an instance of DebugServiceContainer when one already exists!");
            return;
        }
        DebugServiceContainer.Create(new NullDebugService());
    }
}
