namespace Orvane.Playset.MorvathsLair;

/// <summary>
/// A spark that jumps from one point to another and never takes the same way twice. It stands beside a line of five points in the world.
/// </summary>
public sealed class LightningLineRenderer : Component
{
    static readonly float[] shares = [.33f, .5f, .66f];

    public Transform startPosition = null!, endPosition = null!;

    /// <summary>How far its corners stray, 0 to 1.</summary>
    public float Range = .2f;
    public Particles? glowParticles;

    readonly Vector3[] basePositions = new Vector3[3];
    LineRenderer line = null!;

    protected override void OnCreate() => line = Object.Get<LineRenderer>()!;

    protected override void OnTick()
    {
        Vector3 start = startPosition.WorldPosition, end = endPosition.WorldPosition;
        (line[0], line[4]) = (start, end);
        for (int i = 0; i < basePositions.Length; i++)
        {
            var place = basePositions[i] = Vector3.Lerp(start, end, shares[i]);
            line[i + 1] = place with { X = place.X + Stray(), Y = place.Y + Stray() };
        }
        glowParticles?.Transform.WorldPosition = basePositions[1];
    }

    float Stray() => (App.Random.NextSingle() * 2 - 1) * Range;
}
