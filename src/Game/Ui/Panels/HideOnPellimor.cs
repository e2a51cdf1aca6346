namespace Orvane.UI;

/// <summary>Marks what the edition that comes with a subscription doesn't have.</summary>
public sealed class HideOnPellimor : Component;
