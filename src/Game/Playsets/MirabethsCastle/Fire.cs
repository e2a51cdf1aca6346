using Orvane.Audio;

namespace Orvane.Playset.MirabethsCastle;

/// <summary>A fire that a tap lights and puts out.</summary>
public sealed class Fire : TappableInteractable
{
    const string SFXTorchOnId = "on", SFXTorchOffId = "off", SFXLoopId = "loop";

    public Particles flame = null!;

    string loopId = "";
    AudioSourceAsset? audioAsset;

    public override void OnTapped()
    {
        base.OnTapped();
        if (flame.IsPlaying)
        {
            flame.Stop();
            audioAsset?.Play(SFXTorchOffId);
            audioAsset?.Stop(loopId);
        }
        else
        {
            flame.Play();
            audioAsset?.Play(SFXTorchOnId);
            loopId = audioAsset?.Play(SFXLoopId) ?? "";
        }
    }

    protected override void OnCreate() => audioAsset = Object.Get<AudioSourceAsset>();
}
