/*
 * Toggles a flame and its sounds on each tap, with the flame's own IsPlaying as the switch; loopId
 * carries the loop's id from the lighting tap to the one that must stop it.
 */
namespace Orvane.Playset.MirabethsCastle;

/// <summary>A fire that a tap lights and puts out.</summary>
public sealed class Fire : TappableInteractable
{
    const string SFXTorchOnId = "on", SFXTorchOffId = "off", SFXLoopId = "loop";

    public Particles flame = null!;

    string loopId = "";

    public override void OnTapped()
    {
        base.OnTapped();
        if (flame.IsPlaying)
        {
            flame.Stop();
            Object.Sounds?.Play(SFXTorchOffId);
            Object.Sounds?.Stop(loopId);
        }
        else
        {
            flame.Play();
            Object.Sounds?.Play(SFXTorchOnId);
            loopId = Object.Sounds?.Play(SFXLoopId) ?? "";
        }
    }
}
