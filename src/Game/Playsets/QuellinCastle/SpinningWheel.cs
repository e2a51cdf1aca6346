namespace Orvane.Playset.QuellinCastle;

/// <summary>Spins candy floss. Each tap makes the wheel quicker; it glows with its speed, and at full speed the threads fly.</summary>
public sealed class SpinningWheel : Component, IInteractable
{
    const string glowFadePropertyId = "_Fade", colorFadePropertyId = "_Fade";

    /// <summary>Of the brightness, below which nobody sees it.</summary>
    const float Dark = .002f;

    public TappableInteractable trigger = null!;

    /// <summary>Turns about its own x axis.</summary>
    public Transform wheelTransform = null!;
    public Renderer[] spinningWheelRenderers = [];
    public Renderer glowRenderer = null!, pointGlowRenderer = null!;

    /// <summary>Threads, thrown off while it is quick.</summary>
    public Particles hellFireParticleSystem = null!;

    /// <summary>Degrees in each step; the brake is what it loses of them in a second.</summary>
    public float wheelSpeedMax = 1, wheelSlowDown = 1, wheelTapSpeed = 1;
    public float pointPulseMin = .5f, pointPulseSpeed = .5f;
    public AudioSource audioLoop = null!, audioOnTap = null!;

    /// <summary>How much higher a tap sounds at full speed.</summary>
    public float pitchOffset = .1f;

    Vector3 pointInitialScale;
    float fadeLevel, pointPulsePhase, rotateSpeed;

    public void OnStart()
    {
        trigger.Tapped.AddListener(OnTap);
        pointInitialScale = pointGlowRenderer.Transform.Scale;
        Glow();
    }

    protected override void OnTick()
    {
        if (rotateSpeed == 0 && fadeLevel == 0)
        {
            return;
        }
        float seconds = App.Clock.Delta;
        rotateSpeed = Math.Clamp(rotateSpeed - wheelSlowDown * seconds, 0, wheelSpeedMax);
        wheelTransform.Turn =
            Quaternion.Concatenate(Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(rotateSpeed)), wheelTransform.Turn);
        float share = rotateSpeed / wheelSpeedMax;
        fadeLevel = float.Lerp(fadeLevel, share, seconds);
        fadeLevel = rotateSpeed == 0 && fadeLevel < Dark ? 0 : fadeLevel;
        pointPulsePhase = (pointPulsePhase + pointPulseSpeed * seconds) % 1;
        Glow();
        if (share < .5f)
        {
            hellFireParticleSystem.Stop();
        }
        else if (!hellFireParticleSystem.IsPlaying)
        {
            hellFireParticleSystem.Play();
        }
        Sound(share);
    }

    void OnTap()
    {
        audioOnTap.Pitch = 1 + pitchOffset * rotateSpeed / wheelSpeedMax;
        audioOnTap.PlayOneShot();
        rotateSpeed += wheelTapSpeed;
    }

    void Glow()
    {
        float pulse = pointPulseMin + MathF.Sin(2 * MathF.PI * pointPulsePhase) * (1 - pointPulseMin);
        glowRenderer.Overrides.Set(glowFadePropertyId, fadeLevel);
        pointGlowRenderer.Overrides.Set(glowFadePropertyId, fadeLevel * pulse);
        pointGlowRenderer.Transform.Scale = pulse * pointInitialScale;
        Array.ForEach(spinningWheelRenderers, part => part.Overrides.Set(colorFadePropertyId, fadeLevel));
    }

    void Sound(float volume)
    {
        audioLoop.Volume = volume;
        if (volume == 0)
        {
            audioLoop.Stop();
        }
        else if (!audioLoop.IsPlaying)
        {
            audioLoop.Play();
        }
    }
}
