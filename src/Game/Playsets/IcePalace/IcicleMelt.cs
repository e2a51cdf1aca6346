namespace Orvane.Playset.OvalineIcePalace;

/// <summary>Melts away at a tap, and grows back after a while.</summary>
public sealed class IcicleMelt : RoutineReaction
{
    const float MaxRange = 1.3f, MinScale = .75f;
    const string SoundId = "icicle";

    public float timeToMelt = 2, timeToWait = 2, timeToReappear = 1;
    public Particles particles = null!;

    /// <summary>The icicle; what holds it is scaled while it grows.</summary>
    public Renderer effectRenderer = null!;

    protected override IEnumerator Answer()
    {
        particles.Play();
        Object.Sounds?.Play(SoundId);
        yield return Utils.DoActionForDuration(timeToMelt, share => Show(1 - share));
        yield return Wait.Seconds(timeToWait);
        var holder = effectRenderer.Object.Parent!.Transform;
        yield return Utils.DoActionForDuration(timeToReappear, share =>
        {
            holder.Scale = new Vector3(1, float.Lerp(MinScale, 1, share), 1);      // a card grows downwards, not towards the viewer
            Show(share);
        });
    }

    void Show(float share) => effectRenderer.Overrides.Set("_Range", MaxRange * share);
}
