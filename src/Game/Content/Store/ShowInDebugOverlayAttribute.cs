namespace AssetBundles;

/// <summary>Marks what a developer's overlay should show of a class.</summary>
/// <param name="updateIntervalSeconds">Below 0 only when asked for.</param>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ShowInDebugOverlayAttribute(string? label, float updateIntervalSeconds) : Attribute
{
    public string? Label { get; } = label;
    public float UpdateIntervalSeconds { get; } = updateIntervalSeconds;
}
