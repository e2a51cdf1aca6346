using Orvane.Audio;

namespace Orvane.Playset.YenraCastle;

/// <summary>A light that flares up once for a tap.</summary>
public sealed class ExteriorLightInteractable : TappableInteractable
{
    const string exteriorLightKey = "sfx_tea_room_exterior_light";

    public Particles exteriorLightParticleSystem = null!;

    AudioSourceAsset? audioSourceAsset;

    public override void OnTapped()
    {
        base.OnTapped();
        if (!exteriorLightParticleSystem.HasParticles)
        {
            exteriorLightParticleSystem.Play();
            audioSourceAsset?.Play(exteriorLightKey);
        }
    }

    protected override void OnBegin() => audioSourceAsset = Object.Get<AudioSourceAsset>();
}
