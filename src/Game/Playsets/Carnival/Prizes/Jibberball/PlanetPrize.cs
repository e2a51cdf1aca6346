/*
 * Plays a sound, then tilts the mesh about X along a curve that swings to both sides and dies out.
 */
namespace Orvane.Playset.CubbyhillCarnival.Jibberball;

/// <summary>A planet that nods when it or one of its moons is tapped.</summary>
public sealed class PlanetPrize : TriggerableRoutine
{
    const string PlanetTap = "planet_tap";

    public Transform mesh = null!;
    public Curve wobbleCurve = Curve.Smooth((0, 0), (.15f, 1), (.4f, -.7f), (.65f, .4f), (.85f, -.2f), (1, 0));
    public float wobbleTime = 2;

    /// <summary>Degrees.</summary>
    public float wobbleAmount = 20;
    public AudioSourceAsset audioAsset = null!;

    protected override IEnumerator Answer()
    {
        audioAsset.Play(PlanetTap);
        var start = mesh.Rotation;
        // Only X is replaced during the nod, with its sign turned: a curve value of -.7 gives 14
        // degrees at the default amount of 20.
        return Utils.DoActionForDuration(wobbleTime,
            share => mesh.Rotation = start with { X = -wobbleCurve.Evaluate(share) * wobbleAmount },
            () => mesh.Rotation = Vector3.Zero);
    }
}
