namespace Wrenfield.Core;

/// <summary>What the build says of itself.</summary>
public interface IConfigurationService
{
    string BundleId { get; }
    string AppStore { get; }
    string Version { get; }
    string BuildNumber { get; }

    /// <summary>"production" or "staging", in any case of its letters.</summary>
    string DeploymentTarget { get; }
}
