using Wrenfield.LogUtilities;

namespace Wrenfield.DebugServer;

public static class DebugServerUtility
{
    /// <summary>What a server would need is handed over all the same, so that start-up need not change for one.</summary>
    public static IWebServiceContainer CreateWebServiceContainer(string buildId,
        IFileStreamService fileStreamService, IEngineLogFileWriter logFileWriter) => new NullWebServiceContainer();
}
