/*
 * Flips between spraying and dry on each tap: sound and spray change at once, the ripple after
 * SecondsToRipple through ChangeRipple.
 */
namespace Orvane.Playset.Rumbleden;

/// <summary>Sprays until the next tap. The puddle under it comes and goes a little later.</summary>
public sealed class WaterTruck : TappableInteractable
{
    const string HatchOpenID = "hatch_open", HatchCloseID = "hatch_close", WaterSprayID = "water_spray";
    const float SecondsToRipple = .8f;

    public Particles waterParticles = null!, waterRippleParticles = null!;
    public Animator RippleAnimator = null!;

    bool isPlaying;
    string waterLoopAudioId = "";
    Routine? ripple;

    public override void OnTapped()
    {
        base.OnTapped();
        isPlaying = !isPlaying;
        // Drops a ripple change that is still waiting, so the last tap decides: with taps at 0 and
        // .5 seconds only the second change happens, at 1.3.
        StopRoutine(ripple);
        Object.Sounds?.Play(isPlaying ? HatchOpenID : HatchCloseID);
        if (isPlaying)
        {
            // The id is kept so that the next tap can stop this sound.
            waterLoopAudioId = Object.Sounds?.Play(WaterSprayID) ?? "";
            waterParticles.Play();
        }
        else
        {
            Object.Sounds?.Stop(waterLoopAudioId);
            waterParticles.Stop();
        }
        ripple = StartRoutine(ChangeRipple(isPlaying));
    }

    IEnumerator ChangeRipple(bool visible)
    {
        yield return Wait.Seconds(SecondsToRipple);
        RippleAnimator.SetBool("visible", visible);
        waterRippleParticles.Toggle(visible);
    }
}
