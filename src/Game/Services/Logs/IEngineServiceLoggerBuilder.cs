namespace Wrenfield.LogUtilities;

public interface IEngineServiceLoggerBuilder
{
    /// <summary>The logger of a service. There is only one for each.</summary>
    EngineServiceLogger Build<T>();
}
