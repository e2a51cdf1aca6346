namespace Orvane.Playset;

/// <summary>The cue that invites a tap.</summary>
public interface ITappableInteractableHighlight
{
    /// <summary>The child has found the prop: the cue goes.</summary>
    void OnTapped();

    /// <summary>The cue comes back and waits for the next touch.</summary>
    void ResetTriggers();
}
