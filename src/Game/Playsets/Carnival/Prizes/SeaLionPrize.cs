namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A sea lion that wriggles when it or its ball is tapped.</summary>
public sealed class SeaLionPrize : TriggerableRoutine
{
    const string AudioId = "sealion_sound";

    public Renderer sealionMesh = null!;

    /// <summary>A share of its height.</summary>
    public float maxAmplitude = .065f;
    public Particles particles = null!;
    public AudioSourceAsset audioAsset = null!;
    public float rampUpTime = .5f, rampDownTime = 2;

    protected override IEnumerator Answer()
    {
        audioAsset.Play(AudioId);
        particles.Play();
        return sealionMesh.Wiggle(maxAmplitude, rampUpTime, rampDownTime);
    }
}
