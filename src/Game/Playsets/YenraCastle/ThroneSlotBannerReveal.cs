/*
 * Plays one reveal when a sticker lands in the slot. _EffectAmount runs from 0 to 1 over
 * revealTime, holds for pauseTime, then _FadeAmount runs from 0 to 1 over fadeOutTime, and both
 * return to 0 for the next time. A sticker placed during a reveal is passed over, not queued.
 */
namespace Orvane.Playset.YenraCastle;

/// <summary>Unrolls the banners for whoever sits down on the throne. Who sits there already when the world opens is no news.</summary>
public sealed class ThroneSlotBannerReveal : Component
{
    const string BannerAudioId = "banners";
    const float SparksAhead = .25f;

    public DefaultSlotInteractable trigger = null!;
    public Renderer[] bannerRenderers = [];
    public PathFollowingParticles[] pathFollowingParticles = [];
    public Particles[] smokeParticles = [];
    public float revealTime = 2, pauseTime = 2, fadeOutTime = 1;

    Routine? reveal;

    protected override void OnCreate() => trigger.StickerPlaced.AddListener(OnStickerPlaced);

    protected override void OnBegin() => SetBannerProperties(0, 0);

    void OnStickerPlaced(SceneObject sticker)
    {
        // While the slot restores its stickers it reports them too, and those must not start the
        // show.
        if (!trigger.IsRestoring && reveal is not { IsRunning: true })
        {
            reveal = StartRoutine(Reveal());
        }
    }

    IEnumerator Reveal()
    {
        Object.Sounds?.Play(BannerAudioId);
        // The sparks get a shorter time and so keep ahead of the unrolling edge: 1.75 seconds for
        // a reveal of 2. A reveal under .25 seconds gives them 0, not a negative time.
        Array.ForEach(pathFollowingParticles, sparks => sparks.Play(MathF.Max(revealTime - SparksAhead, 0)));
        yield return Utils.DoActionForDuration(revealTime, share => SetBannerProperties(share, 0));
        Array.ForEach(smokeParticles, smoke => smoke.Play());
        yield return Wait.Seconds(pauseTime);
        yield return Utils.DoActionForDuration(fadeOutTime, share => SetBannerProperties(1, share));
        SetBannerProperties(0, 0);
    }

    void SetBannerProperties(float effectAmount, float fadeAmount)
    {
        foreach (var banner in bannerRenderers)
        {
            banner.Overrides.Set("_EffectAmount", effectAmount);
            banner.Overrides.Set("_FadeAmount", fadeAmount);
        }
    }
}
