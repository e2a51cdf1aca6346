namespace Orvane.Playset;

/// <summary>A cue that is its own object: that is switched on until one of the triggers is tapped.</summary>
public class TappableInteractableHighlight : Component, ITappableInteractableHighlight
{
    public TappableInteractable[] triggers = [];

    /// <summary>It goes on listening: leaving in the middle of a tap would cost the prop's next listener that tap.</summary>
    public virtual void OnTapped() => Object.ActiveSelf = false;

    public virtual void ResetTriggers() => Object.ActiveSelf = true;

    protected override void OnBegin() => triggers.AddTapListener(OnTapped);
}
