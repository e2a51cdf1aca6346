namespace Orvane.Outreach;

/// <summary>A link's parts: scheme://command/base?key=value&amp;key=value.</summary>
public sealed class DeepLinksParameters : Dictionary<string, string>
{
    /// <summary>The whole address.</summary>
    public string URL = "";
    public string Command = "";

    /// <summary>null when nothing follows the command.</summary>
    public string? Base;
}
