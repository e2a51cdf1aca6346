/*
 * Plays a sound and spins the planet about Z, starting from the turn it has when the answer begins
 * and ending on exactly that turn.
 */
namespace Orvane.Playset.CubbyhillCarnival.Zumbrolt;

/// <summary>A planet that rolls once round itself.</summary>
public sealed class PlanetPrize : RoutineReaction
{
    const string PlanetAudio = "planet_spin";

    public Transform planet = null!;
    public float spinTime = 1;
    public Curve spinCurve = Curve.Smooth((0, 0), (1, 1));
    public AudioSourceAsset audioAsset = null!;

    protected override IEnumerator Answer()
    {
        audioAsset.Play(PlanetAudio);
        var start = planet.Turn;
        // A curve value of .25 puts 90 degrees on top of start.
        return Utils.DoActionForDuration(spinTime,
            share => planet.Turn = start * Angles.ToTurn(new Vector3(0, 0, 360 * spinCurve.Evaluate(share))),
            () => planet.Turn = start);
    }
}
