namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A sea lion that wriggles when it or its ball is tapped.</summary>
public sealed class SeaLionPrize : Component, IInteractable
{
    const string AudioId = "sealion_sound";

    public TappableInteractable[] triggers = [];
    public Renderer sealionMesh = null!;

    /// <summary>A share of its height.</summary>
    public float maxAmplitude = .065f;
    public Particles particles = null!;
    public AudioSourceAsset audioAsset = null!;
    public float rampUpTime = .5f, rampDownTime = 2;

    Routine? wiggling;

    public void OnAwake() => triggers.AddTapListener(OnTapped);

    void OnTapped()
    {
        if (wiggling is not { IsRunning: true })
        {
            audioAsset.Play(AudioId);
            particles.Play();
            wiggling = StartRoutine(sealionMesh.Wiggle(maxAmplitude, rampUpTime, rampDownTime));
        }
    }
}
