namespace Orvane.Playset.ZarimaCastle;

/// <summary>
/// Where Vozek keeps his lightning. It flickers by itself; a tap on the hourglass or
/// on the ball lets bolts fly and calls a cave out of the dark, which opens its eye.
/// </summary>
public sealed class VozeksLairController : Component
{
    const float forkLightningGlowDuration = .8f, eyeAppearSpeed = 8, hourGlassEffectSpeed = .8f;
    const float sheetLightningInterval = 2, sheetLightningIntervalVariation = 2;

    public TappableInteractable hourGlassTappable = null!, lightningBallTappable = null!;
    public AudioSource sheetLightningAudio = null!, forkLihtningAudio = null!, caveAppearAudioSource = null!;
    public Particles sheetLightningParticles = null!, sparkParticles = null!;
    public List<ForkLightning> forkLightningEffects = [];

    /// <summary>The shine behind the bolts, a ring of light, the cave and its eye.</summary>
    public Renderer forkLightningGlow = null!, ringGlow = null!, quarnith = null!, quarnithEye = null!;

    /// <summary>Seconds that the cave stays.</summary>
    public float caveEffectDuration = 4;

    float effectT, caveEyeT, effectTimeLeft, forkLightningGlowTimer, sheetLightningTime = sheetLightningInterval;

    protected override void OnCreate()
    {
        hourGlassTappable.Tapped.AddListener(OnTap);
        lightningBallTappable.Tapped.AddListener(OnTap);
    }

    protected override void OnTick()
    {
        float seconds = App.Clock.Delta, left = effectTimeLeft - seconds;
        effectTimeLeft = MathF.Max(left, 0);
        effectT = Math.Clamp(effectT + (left > 0 ? hourGlassEffectSpeed : -hourGlassEffectSpeed) * seconds, 0, 1);
        quarnith.Overrides.Set("_EffectT", effectT);
        ringGlow.Overrides.Set("_Alpha", effectT);
        caveEyeT = Math.Clamp(caveEyeT + (effectT >= 1 ? eyeAppearSpeed : -eyeAppearSpeed) * seconds, 0, 1);
        quarnithEye.Overrides.Set("_Alpha", caveEyeT);

        sheetLightningTime -= seconds;
        if (sheetLightningTime <= 0)
        {
            sheetLightningTime = sheetLightningInterval + sheetLightningIntervalVariation * App.Random.NextSingle();
            sheetLightningParticles.Emit(1);
            sheetLightningAudio.Play();
        }
        forkLightningGlowTimer = MathF.Max(forkLightningGlowTimer - seconds, 0);
        forkLightningGlow.Overrides.Set("_Alpha", forkLightningGlowTimer / forkLightningGlowDuration);
    }

    void OnTap(SceneObject tapped)
    {
        (effectTimeLeft, forkLightningGlowTimer) = (caveEffectDuration, forkLightningGlowDuration);
        forkLihtningAudio.Play();
        sparkParticles.Play();
        forkLightningEffects.ForEach(bolt => bolt.Play());
        if (effectT <= 0)
        {
            caveAppearAudioSource.Play();
        }
    }
}
