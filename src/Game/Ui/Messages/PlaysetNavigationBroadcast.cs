namespace Orvane.UI;

/// <summary>Which playset opens.</summary>
public sealed class PlaysetNavigationBroadcast : SimpleBroadcast
{
    public const string channel = "PlaysetNavigationBroadcast";

    public string templateId = "";

    /// <summary>The characters whose stickers lie on top.</summary>
    public string ipHighlightId = "";

    /// <summary>The screen to which the child comes back.</summary>
    public UIMenuStates.MenuState homeState = UIMenuStates.MenuState.MainPlaysetSelectMenu;
}
