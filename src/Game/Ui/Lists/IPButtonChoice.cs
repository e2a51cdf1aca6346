namespace Orvane.UI.Common;

/// <summary>Which button of a row is the chosen one.</summary>
public sealed class IPButtonChoice
{
    const float SecondsBetween = .75f;

    double nextTap;

    public IPButton? Chosen { get; private set; }

    /// <summary>A child who drums on the row doesn't make the list below it flicker.</summary>
    /// <returns>Whether the tap counts.</returns>
    public bool Hears(IPButton tapped)
    {
        double now = App.Current.Clock.Time;
        if (tapped == Chosen || now < nextTap)
        {
            return false;
        }
        nextTap = now + SecondsBetween;
        return true;
    }

    public void Choose(IPButton button)
    {
        Chosen?.UnHighlight();
        Chosen = button;
        button.Highlight();
    }
}
