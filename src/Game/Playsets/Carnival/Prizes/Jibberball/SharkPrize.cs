/*
 * Starts the sound and the bubbles, puts on the blowing face and hands the mesh to Wiggle for the
 * sway.
 */
namespace Orvane.Playset.CubbyhillCarnival.Jibberball;

/// <summary>A shark that wriggles and blows bubbles.</summary>
public sealed class SharkPrize : RoutineReaction
{
    const string AudioId = "shark_sound";

    public Renderer sharkMesh = null!;

    /// <summary>A share of its height.</summary>
    public float maxAmplitude = .065f;
    public Particles bubbles = null!;
    public Texture smilingFace = null!, blowingFace = null!;
    public AudioSourceAsset audioAsset = null!;
    public float rampUpTime = .5f, rampDownTime = 2;

    protected override IEnumerator Answer()
    {
        audioAsset.Play(AudioId);
        bubbles.Play();
        sharkMesh.Overrides.Set("_MainTex", blowingFace);
        // The routine waits here for both ramps, 2.5 seconds by default, so the smile comes back
        // only when the sway is over.
        yield return sharkMesh.Wiggle(maxAmplitude, rampUpTime, rampDownTime);
        sharkMesh.Overrides.Set("_MainTex", smilingFace);
    }
}
