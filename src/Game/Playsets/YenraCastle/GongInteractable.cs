/*
 * Sounds the gong and pushes its body along positive Z on every tap, even in mid-swing, so blows
 * add up; the effect waits until its last particles are gone.
 */
namespace Orvane.Playset.YenraCastle;

/// <summary>A gong that swings back from every blow.</summary>
public sealed class GongInteractable : TappableInteractable
{
    const string gongTapKey = "gong_tap";

    public Particles gongEffect = null!;
    public RigidBody gongRigidBody = null!;
    public float hitForce = 100;

    public override void OnTapped()
    {
        base.OnTapped();
        if (!gongEffect.HasParticles)
        {
            gongEffect.Play();
        }
        Object.Sounds?.Play(gongTapKey);
        gongRigidBody.AddForce(Vector3.UnitZ * hitForce, ForceKind.Impulse);
    }
}
