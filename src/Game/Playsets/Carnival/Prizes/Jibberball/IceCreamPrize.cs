/*
 * Runs one routine of two turns with a second's rest between them: the first brings the angry
 * face, the second, by default twice as fast, the happy one. Each turn sets some winds blowing,
 * swaps the texture halfway and ends at the rotation the mesh had at creation. OnCreate has to
 * come first, for it fetches the rotation, the renderer and the winds that the turns work with.
 */
namespace Orvane.Playset.CubbyhillCarnival.Jibberball;

/// <summary>An ice cream that gets dizzy and cross, and is happy again after another round.</summary>
public sealed class IceCreamPrize : RoutineReaction
{
    const string SpinAudio = "ice_cream_spin";
    const int WindsAtOnce = 3;

    public Texture happyFace = null!, angryFace = null!;
    public Transform mesh = null!;

    /// <summary>The first and the second half of a turn.</summary>
    public Curve inCurve = Curve.Smooth((0, 0), (1, 1)), outCurve = Curve.Smooth((0, 0), (1, 1));
    public AudioSourceAsset audioAsset = null!;
    public float firstSpinTime = 1.5f, secondSpinTime = .75f;

    readonly List<Particles> candidates = [];
    Vector3 originalRotation;
    Renderer cone = null!;
    Particles[] windEffects = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        originalRotation = mesh.Rotation;
        cone = mesh.Object.Get<Renderer>()!;
        windEffects = [.. mesh.Object.GetAllBelow<Particles>()];
        Blow(0);
    }

    protected override IEnumerator Answer()
    {
        audioAsset.Play(SpinAudio);
        yield return Spin(angryFace, firstSpinTime);
        yield return Wait.Seconds(1);
        yield return Spin(happyFace, secondSpinTime);
    }

    /// <summary>The face changes while its back is turned.</summary>
    IEnumerator Spin(Texture face, float time)
    {
        Blow(WindsAtOnce);
        yield return Utils.DoActionForDuration(time / 2, share => Turn(180 * inCurve.Evaluate(share)));
        cone.Overrides.Set("_MainTex", face);
        // Adds to the 180 degrees of the first half, so a curve value of .5 gives 270.
        yield return Utils.DoActionForDuration(time / 2, share => Turn(180 + 180 * outCurve.Evaluate(share)));
        // Takes the full 360 degrees off again, so the angle doesn't grow from turn to turn.
        mesh.Rotation = originalRotation;
        Blow(0);
    }

    void Turn(float angle) => mesh.Rotation = originalRotation + new Vector3(0, angle, 0);

    /// <summary>So many of the winds blow, any of them.</summary>
    void Blow(int count)
    {
        candidates.Clear();
        foreach (var wind in windEffects)
        {
            wind.Emits = false;
            candidates.Add(wind);
        }
        for (; count > 0 && candidates.Count > 0; count--)
        {
            // A picked wind leaves the list, so none is picked twice; with two winds and a count
            // of 3 both blow and the loop ends early.
            int pick = App.Random.Next(candidates.Count);
            candidates[pick].Emits = true;
            candidates.RemoveAt(pick);
        }
    }
}
