/*
 * Toggles the water and its sounds on each tap, with water.IsPlaying as the switch. While it
 * plays, OnTick scales the body along the curve; the scale stored in OnBegin is put back when the
 * water stops.
 */
namespace Orvane.Playset.MirabethsCastle;

/// <summary>A sink that jiggles while its water runs.</summary>
public sealed class KitchenSink : TappableInteractable
{
    const string SFXOnId = "water_on", SFXOffId = "water_off", SFXLoopId = "water_loop";

    public Particles water = null!;
    public Transform body = null!;
    public Curve curve = Curve.Smooth((0, .5f), (.25f, 1), (.75f, 0), (1, .5f));

    /// <summary>Jiggles a second.</summary>
    public float speed = 1;
    public float scaleOffset = .5f;

    float time;
    Vector3 orgScale;
    string loopSoundRef = "";

    public override void OnTapped()
    {
        base.OnTapped();
        if (water.IsPlaying)
        {
            water.Stop();
            Object.Sounds?.Play(SFXOffId);
            Object.Sounds?.Stop(loopSoundRef);
            body.Scale = orgScale;
        }
        else
        {
            Object.Sounds?.Play(SFXOnId);
            // Kept because the tap that turns the water off needs it to stop this loop.
            loopSoundRef = Object.Sounds?.Play(SFXLoopId) ?? "";
            water.Play();
        }
    }

    protected override void OnBegin() => orgScale = body.Scale;

    protected override void OnTick()
    {
        if (water.IsPlaying)
        {
            // The remainder carries over, so 1.03 becomes .03, and the curve's equal ends let the
            // rounds join smoothly.
            time = (time + App.Clock.Delta * speed) % 1;
            body.Scale = SquashAndStretch.ScaleAt(curve.Evaluate(time), scaleOffset);
        }
    }
}
