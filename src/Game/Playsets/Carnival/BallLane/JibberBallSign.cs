/*
 * Blinks a sign by writing its renderer's _Brightness from a routine: each flash is dark first and
 * then alight, and the sign is left dark at the end.
 */
namespace Orvane.Playset.CubbyhillCarnival.JibberBall;

/// <summary>The lane's sign, whose lamps blink a few times.</summary>
public sealed class JibberBallSign : Component, IInteractable
{
    public float maxBrightness = .5f;

    /// <summary>Seconds alight, and seconds dark.</summary>
    public float flashSpeed = .1f;

    Renderer sign = null!;

    public void OnAwake() => sign = Object.Get<Renderer>()!;

    public void FlashSign(int numFlashes)
    {
        // A new call cuts off a blink still under way, so two routines never write the brightness
        // by turns.
        StopRoutines();
        StartRoutine(DoFlash(numFlashes));
    }

    IEnumerator DoFlash(int numFlashes)
    {
        for (int flash = 0; flash < numFlashes && maxBrightness > 0; flash++)
        {
            sign.Overrides.Set("_Brightness", 0);
            yield return Wait.Seconds(flashSpeed);
            sign.Overrides.Set("_Brightness", maxBrightness);
            yield return Wait.Seconds(flashSpeed);
        }
        sign.Overrides.Set("_Brightness", 0);
    }
}
