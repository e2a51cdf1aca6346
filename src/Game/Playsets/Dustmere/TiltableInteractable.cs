namespace Orvane.Playset.Dustmere;

/// <summary>A thing of the workshop that rocks on its foot.</summary>
public sealed class TiltableInteractable : TiltReaction
{
    public Transform tiltingItem = null!;

    protected override Transform Item => tiltingItem;
    protected override string SoundId => "item_tap";
}
