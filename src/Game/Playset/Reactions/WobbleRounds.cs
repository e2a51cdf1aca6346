namespace Orvane.Playset;

/// <summary>Wobbles round after round. Told to end, it finishes the one it is in.</summary>
public sealed class WobbleRounds
{
    float share;
    bool isMoving, isEnding;

    public bool IsOn => isMoving && !isEnding;

    /// <summary>From the start of a round.</summary>
    public void Begin() => (share, isMoving, isEnding) = (0, true, false);

    /// <summary>From where it is: one that was about to end doesn't jump.</summary>
    public void GoOn() => (isMoving, isEnding) = (true, false);

    public void End() => isEnding = isMoving;

    /// <param name="thing">Its scale is written whole, so it has to be 1 at rest.</param>
    /// <param name="speed">Rounds a second.</param>
    public void Step(Transform thing, Curve curve, float amount, float speed)
    {
        if (!isMoving)
        {
            return;
        }
        share += App.Current.Clock.Delta * speed;
        if (share >= 1)
        {
            (share, isMoving, isEnding) = isEnding ? (0, false, false) : (share - 1, true, false);
        }
        thing.Scale = SquashAndStretch.ScaleAt(curve.Evaluate(share), amount);
    }
}
