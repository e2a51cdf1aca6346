/*
 * Keeps a store of emission that presses and Invite fill and OnLateTick drains into a particle
 * rate. The rim glow and the sound are apart from it and are driven by MonolithsController.
 */
namespace Orvane.Playset.Mistwold;

/// <summary>A standing stone. Each touch calls forth sparkles, which soon grow fewer.</summary>
public sealed class Monolith : TappableInteractable
{
    const string sfxMonolith = "sfx_monolith";

    public Particles sparklesParticles = null!;
    public Renderer MonolithRenderer = null!;
    public MonolithDescriptor MonolithDescriptor = null!;
    public ParticleEmissionSettings particleEmissionSettings = new();

    float currentEmission;

    /// <summary>How strongly its rim glows.</summary>
    public float RimEmission
    {
        get;
        // The value is kept as well as sent to the renderer, because the controller's fade
        // multiplies the last one.
        set => MonolithRenderer.Overrides.Set("_RimStrength", field = value);
    }

    public override void OnPressed(RayHit hit)
    {
        base.OnPressed(hit);
        currentEmission += particleEmissionSettings.tapEmission;
    }

    public void PlayAudio(bool shouldPlay)
    {
        if (shouldPlay)
        {
            Object.Sounds?.Play(sfxMonolith);
        }
    }

    /// <summary>A few sparkles ask for the next tap.</summary>
    public void Invite() => currentEmission = MathF.Max(currentEmission, particleEmissionSettings.tapEmission / 2);

    protected override void OnLateTick()
    {
        var settings = particleEmissionSettings;
        // Drains in proportion, about 2 percent in a tick of .02 seconds, and caps what quick
        // presses have piled up.
        currentEmission = MathF.Min(currentEmission * (1 - App.Clock.Delta), settings.maxTapEmission);
        // With a maximum of 4, an emission of 2 gives half of sparkleEmissionRate. The maximum
        // divides here, so it must be above zero.
        float rate = currentEmission / settings.maxTapEmission * settings.sparkleEmissionRate;
        sparklesParticles.Rate = rate < settings.sparkleEmissionRateCutoff ? 0 : rate;
    }
}
