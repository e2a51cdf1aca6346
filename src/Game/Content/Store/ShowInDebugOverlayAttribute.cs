namespace AssetBundles;

/// <summary>Marks what tells most of the bundle store. Nothing reads it: the testers' window shows what bears <see cref="ShowInDebugWindowAttribute"/>.</summary>
/// <param name="updateIntervalSeconds">Below 0 only when asked for.</param>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class ShowInDebugOverlayAttribute(string? label, float updateIntervalSeconds) : Attribute
{
    public string? Label { get; } = label;
    public float UpdateIntervalSeconds { get; } = updateIntervalSeconds;
}
