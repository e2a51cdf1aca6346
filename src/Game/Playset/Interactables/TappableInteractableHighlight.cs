namespace Orvane.Playset;

/// <summary>A cue that is its own object: that is switched on until one of the triggers is tapped.</summary>
public class TappableInteractableHighlight : Component, ITappableInteractableHighlight
{
    public TappableInteractable[] triggers = [];

    public virtual void OnTapped()
    {
        triggers.RemoveTapListener(OnTapped);
        Object.ActiveSelf = false;
    }

    public virtual void ResetTriggers()
    {
        Listen();
        Object.ActiveSelf = true;
    }

    protected override void OnBegin() => Listen();
    protected override void OnTeardown() => triggers.RemoveTapListener(OnTapped);

    /// <summary>Only once, also when the cue is shown again while it is still there.</summary>
    void Listen()
    {
        triggers.RemoveTapListener(OnTapped);
        triggers.AddTapListener(OnTapped);
    }
}
