namespace Wrenfield.Core;

/// <summary>How much the program is used. Times are seconds.</summary>
public interface IAppMetricsService
{
    int SessionCount { get; }
    float SessionDuration { get; }
    float TimeInApp { get; }

    /// <summary>0 as long as no review was asked for.</summary>
    float TimeSinceLastRateReqeustSeconds { get; }
    void ResetTimeInAppSinceLastRateRequest();
}
