namespace Orvane.Playset.Mistwold;

/// <summary>The wonder of water: a horse rises from the pond, looks about and falls back as a splash.</summary>
public sealed class HorseController : Component, IInteractable
{
    const string SFX_Jump = "horse_jump", SFX_Splash = "horse_splash";
    const float RiseSeconds = 3, PauseSeconds = 2;

    public Renderer horseRenderer = null!;

    /// <summary>The splash at the end.</summary>
    public Particles horseParticles = null!;

    /// <summary>While it rises.</summary>
    public Particles sparkleParticles = null!;
    public AudioSourceAsset audioAsset = null!;

    /// <summary>How much of it is there, over the time in which it rises.</summary>
    public Curve revealCurve = Curve.Smooth((0, 0), (1, 1));
    public SceneObject horseContainer = null!;

    bool isAnimating;
    float time;

    public void OnStart()
    {
        horseContainer.ActiveSelf = false;
        MistwoldEvent.Listen(MistwoldEvent.WaterEvent, OnWaterReward);
    }

    protected override void OnTick()
    {
        if (isAnimating)
        {
            horseRenderer.Overrides.Set("_DeltaTime", time);
            time += App.Clock.Delta;
        }
    }

    void OnWaterReward()
    {
        if (!isAnimating)
        {
            audioAsset.Play(SFX_Jump);
            time = 0;
            horseContainer.ActiveSelf = true;
            StartRoutine(AnimateHorse());
        }
    }

    IEnumerator AnimateHorse()
    {
        isAnimating = true;
        sparkleParticles.Play();
        yield return Utils.DoActionForDuration(RiseSeconds,
            share => horseRenderer.Overrides.Set("_Range", 2 * Math.Clamp(revealCurve.Evaluate(share), 0, 1)));
        sparkleParticles.Stop(children: false);
        yield return Wait.Seconds(PauseSeconds);
        StartRoutine(Splash());
        MistwoldEvent.Send(MistwoldEvent.RewardFinished);
        isAnimating = false;
    }

    IEnumerator Splash()
    {
        horseParticles.Play();
        audioAsset.Play(SFX_Splash);
        yield return Wait.Seconds(.1f);
        horseContainer.ActiveSelf = false;
    }
}
