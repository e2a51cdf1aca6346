/*
 * Shows one text, which each call of SetText replaces.
 */
namespace Wrenfield.DebugWindow.UI;

public sealed class DebugWindowLabel : Component
{
    public Text label = null!;

    public void SetText(string info) => label.Value = info;
}
