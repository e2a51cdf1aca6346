/*
 * Moves one shader value on the tagged renderers down, holds it, and moves it back up. OnBegin
 * collects the renderers once, and Answer then starts the sound and the sparks together and runs
 * its three timed steps in order. Cover turns a share of snow into the shader's level.
 */
namespace Orvane.Playset.OvalineIcePalace;

/// <summary>Snow comes down over the stairs, stays a moment and melts, while sparks run along them.</summary>
public sealed class SnowyStaircase : TriggerableRoutine
{
    const string SoundId = "snowy_stairs";
    const float MaxSnowLevel = 1, MinSnowLevel = -1;

    public PathFollowingParticle[] particles = [];

    /// <summary>Tag of what takes the snow.</summary>
    public string roomTag = "";
    public float timeToAppear = 4, timeToWait = 2, timeToFadeOut = 2;
    public Curve curve = Curve.Straight((0, 0), (1, 1));

    readonly List<Renderer> stairs = [];

    protected override void OnBegin() => stairs.AddRange(ColorLightBase.TaggedRenderers(this, roomTag));

    protected override IEnumerator Answer()
    {
        Object.Sounds?.Play(SoundId);
        Array.ForEach(particles, particle => particle.Play());
        yield return Utils.DoActionForDuration(timeToAppear, share => Cover(curve.Evaluate(share)));
        yield return Wait.Seconds(timeToWait);
        // The same curve turned over: if it ends at 1, melting starts from the full cover that the
        // first step left.
        yield return Utils.DoActionForDuration(timeToFadeOut, share => Cover(1 - curve.Evaluate(share)));
    }

    /// <summary>
    /// The level falls as the cover grows: share 0 gives 1, share .5 gives 0 and share 1 gives -1.
    /// </summary>
    void Cover(float share)
    {
        foreach (var renderer in stairs)
        {
            renderer.Overrides.Set("_SnowLevel", float.Lerp(MaxSnowLevel, MinSnowLevel, share));
        }
    }
}
