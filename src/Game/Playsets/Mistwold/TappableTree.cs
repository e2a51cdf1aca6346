/*
 * Each tap starts the leaf particles and the tap sound, with no wait between one tap and the next.
 */
namespace Orvane.Playset.Mistwold;

/// <summary>Sheds leaves.</summary>
public sealed class TappableTree : TappableInteractable
{
    const string TreeTap = "tap";

    public Particles leaves = null!;
    public AudioSourceAsset audioAsset = null!;

    public override void OnTapped()
    {
        base.OnTapped();
        leaves.Play();
        audioAsset.Play(TreeTap);
    }
}
