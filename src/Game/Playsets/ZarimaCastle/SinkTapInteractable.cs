/*
 * Turns the tap on and off by isPlaying: each tap switches the three particle systems and the
 * sound and starts a Change, which writes one set of three values to the water's material. OnBegin
 * has to run first, since it fetches the material and notes the values at rest that turning off
 * restores.
 */
namespace Orvane.Playset.ZarimaCastle;

/// <summary>A tap that runs into a basin. The water there gets restless a moment later, when the jet has reached it.</summary>
public sealed class SinkTapInteractable : TappableInteractable
{
    const string sinkAudioID = "sfx_kitchen_sink";
    const float JetSeconds = 1;

    public Particles smallDrops = null!, waterLeak = null!, waterRipple = null!;

    /// <summary>The water in the basin.</summary>
    public Renderer waterSinkRenderer = null!;

    /// <summary>How the water looks while the tap runs.</summary>
    public float waveSpeed = .5f, waveAmplitude = .4f;
    public Vector4 surfaceNoiseScroll = new(-.05f, 0, 0, 0);

    float initialWaveSpeed, initialWaveAmplitude;
    Vector4 initialSurfaceScroll;
    Properties waterSinkMaterial = null!;
    bool isPlaying;

    public override void OnTapped()
    {
        // Drops a Change that still waits for the jet. Without this, a tap on and another within
        // the second would calm the water and then stir it up with the tap closed.
        StopRoutines();
        isPlaying = !isPlaying;
        if (isPlaying)
        {
            waterLeak.Play();
            smallDrops.Play();
            waterRipple.Play();
            StartRoutine(Change(Wait.Seconds(JetSeconds), waveSpeed, waveAmplitude, surfaceNoiseScroll));
        }
        else
        {
            smallDrops.Stop();
            waterLeak.Stop();
            waterRipple.Stop();
            // With null instead of a wait, Change yields just once, so the water calms down
            // without the second's delay.
            StartRoutine(Change(null, initialWaveSpeed, initialWaveAmplitude, initialSurfaceScroll));
        }
        Object.Sounds?.Toggle(sinkAudioID, isPlaying);
        base.OnTapped();
    }

    protected override void OnBegin()
    {
        waterSinkMaterial = waterSinkRenderer.OwnAt(Card.FaceSlot).Properties;
        (initialWaveSpeed, initialWaveAmplitude) = (waterSinkMaterial.GetFloat("_WaveSpeed"), waterSinkMaterial.GetFloat("_WaveAmp"));
        initialSurfaceScroll = waterSinkMaterial.GetVector("_SurfaceNoiseScroll");
    }

    IEnumerator Change(object? after, float speed, float amplitude, Vector4 scroll)
    {
        yield return after;
        waterSinkMaterial.Set("_WaveSpeed", speed);
        waterSinkMaterial.Set("_WaveAmp", amplitude);
        waterSinkMaterial.Set("_SurfaceNoiseScroll", scroll);
    }
}
