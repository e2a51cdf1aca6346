namespace Orvane.UI;

/// <summary>Marks what <see cref="UIManagerService.DisableUI"/> takes out of sight.</summary>
public sealed class UIHideItemFromCheat : Component;
