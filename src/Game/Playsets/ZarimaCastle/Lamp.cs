/*
 * Runs one answer to a tap: fade from white to lampColor, hold, fade back, each 1.2 seconds long.
 * OnBegin has to write white first, because Fade reads its starting colour from the renderer's
 * override.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>A lamp that glows up when it is rubbed, and calms down again.</summary>
public sealed class Lamp : RoutineReaction
{
    const string audioID = "sfx_lamp";
    const float Seconds = 1.2f;

    public Renderer lampRenderer = null!;
    public Color lampColor = Color.White;
    public Particles mainParticleSystem = null!;

    public override void OnTapped()
    {
        // A tap during the answer is dropped, so no second fade starts from a half-blended colour.
        if (!IsRunning)
        {
            base.OnTapped();
        }
    }

    protected override void OnBegin() => lampRenderer.Overrides.Set("_Color", Color.White);

    protected override IEnumerator Answer()
    {
        Object.Sounds?.Play(audioID);
        mainParticleSystem.Play();
        yield return Fade(lampColor);
        yield return Wait.Seconds(Seconds);
        yield return Fade(Color.White);
    }

    IEnumerator Fade(Color to)
    {
        var from = lampRenderer.Overrides.GetColor("_Color");
        return Utils.DoActionForDuration(Seconds, share => lampRenderer.Overrides.Set("_Color", Color.Lerp(from, to, share)));
    }
}
