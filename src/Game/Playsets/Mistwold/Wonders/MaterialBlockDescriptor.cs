namespace Orvane.Playset.Mistwold;

/// <summary>How one layer of the whirl looks.</summary>
public sealed record MaterialBlockDescriptor
{
    public MaterialBlockSettings materialBlockSettings = new();
}
