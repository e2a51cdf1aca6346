namespace Orvane.Playset.MorvathsLair;

/// <summary>The crater: a tap lets it burst, with a wave that grows out of it.</summary>
public sealed class LavaBurstTrigger : TimedReaction
{
    /// <summary>From where the wave comes, and how long before the end the last sparks fly.</summary>
    const float FirstPosition = 20, TrailSeconds = .5f;

    public Renderer burstRenderer = null!;

    /// <summary>The wave, which is there only during a burst.</summary>
    public Transform burstTransform = null!;
    public Curve scaleCurve = Curve.Straight((0, 0), (1, 1)),
        waveLengthCurve = Curve.Straight((0, 1), (1, 1)), waveSizeCurve = Curve.Straight((0, 1), (1, 0));
    public Particles baseSmoke = null!, trailingParticles = null!, blastParticles = null!, splashParticles = null!;

    /// <summary>Up to 5 seconds.</summary>
    public float animationTime = 1;

    protected override float Seconds => animationTime;
    protected override string SoundId => "LavaBurst";

    protected override void OnBegin()
    {
        burstTransform.Object.ActiveSelf = false;
        trailingParticles.Delay = animationTime - TrailSeconds;
    }

    protected override void Begin()
    {
        baseSmoke.Play();
        trailingParticles.Play();
        blastParticles.Play();
        splashParticles.Play();
        burstTransform.Scale = burstTransform.Scale with { X = 1, Z = 1 };
        burstTransform.Object.ActiveSelf = true;
    }

    protected override void Show(float share)
    {
        float scale = scaleCurve.Evaluate(share);
        burstTransform.Scale = burstTransform.Scale with { X = scale, Z = scale };
        SetMaterialProps((1 - share) * FirstPosition, waveSizeCurve.Evaluate(share), waveLengthCurve.Evaluate(share));
    }

    protected override void Rest()
    {
        burstTransform.Object.ActiveSelf = false;
        splashParticles.Stop();
    }

    void SetMaterialProps(float position, float size, float waveLength)
    {
        burstRenderer.Overrides.Set("_Position", position);
        burstRenderer.Overrides.Set("_Size", size);
        burstRenderer.Overrides.Set("_WaveLength", waveLength);
    }
}
