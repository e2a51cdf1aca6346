namespace Orvane.Playset.Mistwold;

/// <summary>What kind of stone it is, and how it glows.</summary>
public sealed record MonolithDescriptor
{
    public MonolithSetting monolithSetting = new();
}
