/*
 * An earth event starts one routine that raises _Range on the stone's renderer in four steps to 1,
 * with a burst and a sound at each. After a pause it lowers the value in four steps to 0, each
 * preceded by a burst simulated backwards. RewardFinished goes out only after the last step, and
 * an event that comes while the routine runs is dropped.
 */
namespace Orvane.Playset.Mistwold;

/// <summary>The wonder of the earth: a stone falls apart from top to foot, and its splinters fly back and build it up again.</summary>
public sealed class DissolvingMonolith : Component
{
    const float PauseSeconds = 2, ChunkHeight = 2;

    static readonly string[] AudioIds = ["stone_break_0", "stone_break_1", "stone_break_2", "stone_rebuild_0", "stone_rebuild_1", "stone_rebuild_2"];

    public Particles rockExplosion = null!;
    public AudioSourceAsset audioAsset = null!;

    Renderer monolithRenderer = null!;
    Vector3 originalRockPos;
    Routine? dissolving;

    protected override void OnCreate()
    {
        monolithRenderer = Object.Get<Monolith>()!.MonolithRenderer;
        originalRockPos = rockExplosion.Transform.Position;
    }

    protected override void OnBegin() => MistwoldEvent.Listen(MistwoldEvent.EarthEvent, OnEarthReward);

    void OnEarthReward()
    {
        if (dissolving is not { IsRunning: true })
        {
            dissolving = StartRoutine(DoDissolve());
        }
    }

    IEnumerator DoDissolve()
    {
        var rockPos = originalRockPos;
        foreach (var (range, sound) in ((float, int)[])[(.25f, 0), (.5f, 1), (.75f, 0), (1, 2)])
        {
            SetRange(range);
            audioAsset.Play(AudioIds[sound]);
            // The first burst stays at the starting height and the next three go down by 2 each,
            // so they lie at 0, -2, -4 and -6 from it.
            rockPos.Y -= range > .25f ? ChunkHeight : 0;
            PlayExplosion(rockPos);
            yield return Wait.Seconds(range < 1 ? rockExplosion.Duration + .1f : PauseSeconds);
        }
        foreach (var (range, sound) in ((float, int)[])[(.75f, 3), (.5f, 4), (.25f, 3), (0, 5)])
        {
            // Mirrors the way down: -6, -4, -2 and 0 from the starting height.
            rockPos.Y += range < .75f ? ChunkHeight : 0;
            rockExplosion.Transform.Position = rockPos;
            audioAsset.Play(AudioIds[sound]);
            yield return RewindExplosion();
            // Set only after the rewind, so the piece appears once its splinters are back.
            SetRange(range);
        }
        MistwoldEvent.Send(MistwoldEvent.RewardFinished);
    }

    void SetRange(float range)
    {
        monolithRenderer.Overrides.Set("_Range", range);
        if (monolithRenderer is Card card)
        {
            (card.HasEdge, card.ShadowShare) = (range == 0, 1 - range);
        }
    }

    void PlayExplosion(Vector3 rockPos)
    {
        rockExplosion.Stop();
        rockExplosion.Seed = App.Random.Next();
        rockExplosion.Transform.Position = rockPos;
        rockExplosion.Play();
    }

    IEnumerator RewindExplosion()
    {
        float length = rockExplosion.Duration;
        rockExplosion.Seed = App.Random.Next();
        // At share 0 the burst is simulated to its full length and at share 1 to 0, so it runs
        // from its end to its beginning.
        return Utils.DoActionForDuration(length, share => rockExplosion.Simulate(length * (1 - share)));
    }
}
