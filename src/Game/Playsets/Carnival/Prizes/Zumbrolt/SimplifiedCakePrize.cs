namespace Orvane.Playset.CubbyhillCarnival.Zumbrolt;

/// <summary>A cake that splats under the finger and wobbles.</summary>
public sealed class SimplifiedCakePrize : WobbleOnTapInteractable
{
    const string HitAudio = "cake_hit";

    public AudioSourceAsset audioAsset = null!;
    public Particles particles = null!;

    public override void OnPressed(RayHit hit)
    {
        base.OnPressed(hit);
        audioAsset.Play(HitAudio);
        particles.PlayAt(hit);
        OnTapped();
    }
}
