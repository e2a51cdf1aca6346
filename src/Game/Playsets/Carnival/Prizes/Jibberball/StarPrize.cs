/*
 * Drives the star's expansion through the renderer's overrides in three steps: it swells with the
 * surprised face, waits a second, then lets its particles out and shrinks with the normal face.
 */
namespace Orvane.Playset.CubbyhillCarnival.Jibberball;

/// <summary>A star that holds its breath until it can't any longer.</summary>
public sealed class StarPrize : RoutineReaction
{
    const string ExpandAudio = "expand", ContractAudio = "contract";

    public Texture normalFace = null!, surprisedFace = null!;
    public Renderer starRenderer = null!;
    /// <summary>
    /// The second curve starts at 1, where the first ends, and falls to 0; curves that don't meet
    /// there make the star jump after the pause.
    /// </summary>
    public Curve expandCurve = Curve.Smooth((0, 0), (1, 1)), contractCurve = Curve.Smooth((0, 1), (1, 0));
    public float maxExpansion = .5f, timeToExpand = 1, timeToContract = .25f;
    public AudioSourceAsset audioAsset = null!;
    public Particles exhaleParticles = null!, spitParticles = null!;

    protected override IEnumerator Answer()
    {
        starRenderer.Overrides.Set("_MainTex", surprisedFace);
        audioAsset.Play(ExpandAudio);
        yield return Utils.DoActionForDuration(timeToExpand, share => Expand(expandCurve.Evaluate(share)));
        yield return Wait.Seconds(1);
        exhaleParticles.Play();
        spitParticles.Play();
        audioAsset.Play(ContractAudio);
        starRenderer.Overrides.Set("_MainTex", normalFace);
        yield return Utils.DoActionForDuration(timeToContract, share => Expand(contractCurve.Evaluate(share)));
    }

    void Expand(float share) => starRenderer.Overrides.Set("_Expansion", share * maxExpansion);
}
