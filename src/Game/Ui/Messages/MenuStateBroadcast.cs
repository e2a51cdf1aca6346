namespace Orvane.UI;

/// <summary>What the next scene shows first.</summary>
public sealed class MenuStateBroadcast : SimpleBroadcast
{
    public const string channel = "MenuStateBroadcast";

    public UIMenuStates.MenuState targetMenuState = UIMenuStates.MenuState.Invalid;
}
