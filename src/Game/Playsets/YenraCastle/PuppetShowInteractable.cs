namespace Orvane.Playset.YenraCastle;

/// <summary>A puppet theatre: its screen begins to glow, the show plays, and it is dark again.</summary>
public sealed class PuppetShowInteractable : RoutineReaction
{
    const string puppetShowKey = "PuppetShow_01", puppetShowIdle = "PuppetShow_Idle", puppetShowAudioKey = "puppet_show";
    const float FadeSeconds = 1.5f;

    public Animator mAnimator = null!;

    /// <summary>Seconds of the show.</summary>
    public float showLength = 8;
    public Renderer puppetShowDisplay = null!;

    /// <summary>The screen's brightness goes up from the target by this much and back.</summary>
    public float vignettePingPongAmount = .15f, vignettePingPongSpeedMultiplier = .05f, vignetteBrightnessTarget = 1.15f;

    public override void OnTapped()
    {
        if (!IsRunning)
        {
            base.OnTapped();
        }
    }

    protected override void OnCreate() => puppetShowDisplay.Overrides.Set("_Alpha", 0f);

    protected override void OnTick()
    {
        if (IsRunning)
        {
            float way = (float)App.Clock.Time * vignettePingPongSpeedMultiplier % (2 * vignettePingPongAmount);
            puppetShowDisplay.Overrides.Set("_Brightness",
                vignetteBrightnessTarget + vignettePingPongAmount - MathF.Abs(way - vignettePingPongAmount));
        }
    }

    protected override IEnumerator Answer()
    {
        Object.Sounds?.Play(puppetShowAudioKey);
        yield return Fade(0, 1);
        mAnimator.SetTrigger(puppetShowKey);
        yield return Wait.Seconds(showLength);
        yield return Fade(1, 0);
        mAnimator.SetTrigger(puppetShowIdle);
    }

    /// <summary>Quickly at first, ever more gently towards the end.</summary>
    IEnumerator Fade(float alpha, float goal)
    {
        for (float elapsed = 0; elapsed <= FadeSeconds;)
        {
            elapsed += App.Clock.Delta;
            alpha += (goal - alpha) * MathF.Min(elapsed / FadeSeconds, 1);
            puppetShowDisplay.Overrides.Set("_Alpha", alpha);
            yield return null;
        }
    }
}
