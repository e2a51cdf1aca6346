/*
 * Plays a particle burst and its sound on a tap, but only once no particle of the last burst is
 * left, so quick taps don't stack flares; the base still hears each tap.
 */
namespace Orvane.Playset.YenraCastle;

/// <summary>A light that flares up once for a tap.</summary>
public sealed class ExteriorLightInteractable : TappableInteractable
{
    const string exteriorLightKey = "sfx_tea_room_exterior_light";

    public Particles exteriorLightParticleSystem = null!;

    public override void OnTapped()
    {
        base.OnTapped();
        if (!exteriorLightParticleSystem.HasParticles)
        {
            exteriorLightParticleSystem.Play();
            Object.Sounds?.Play(exteriorLightKey);
        }
    }
}
