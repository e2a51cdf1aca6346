using System.Text;

namespace Wrenfield.DebugWindow.UI;

static class UiUtilities
{
    const string Missing = "\u25A1";

    /// <summary>What this machine has no letter for becomes a white square.</summary>
    public static string GetValidStringForFont(Fonts font, string originalString)
    {
        if (originalString.EnumerateRunes().All(CanShow))
        {
            return originalString;
        }
        var valid = new StringBuilder();
        foreach (var letter in originalString.EnumerateRunes())
        {
            valid.Append(CanShow(letter) ? letter.ToString() : Missing);
        }
        return valid.ToString();

        bool CanShow(Rune letter) => Rune.IsControl(letter) || font.CanShow(letter.ToString());
    }

    /// <summary>Nothing of it is seen any more, although the children go only at the end of the step.</summary>
    public static void Empty(this SceneObject parent)
    {
        for (int i = parent.Children.Count - 1; i >= 0; i--)
        {
            var child = parent.Children[i];
            child.ActiveSelf = false;
            child.Destroy();
        }
    }
}
