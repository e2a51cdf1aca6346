namespace Orvane.DressUp;

/// <summary>Nothing can be dropped here, whatever lies below.</summary>
public sealed class DressUpDropAreaBlocker : Component;
