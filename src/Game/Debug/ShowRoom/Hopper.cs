/*
 * Builds its sequence once, from the place and size at the start, so each round returns to those.
 */
namespace Orvane.Debugging;

/// <summary>Ducks, jumps and lands: one sequence of tweens, repeated.</summary>
public sealed class Hopper : Component
{
    protected override void OnBegin()
    {
        Vector3 ground = Transform.Position, size = Transform.Scale;
        // Join runs beside the jump and adds no time: .2 + .35 + .7 + .6 makes 1.85 a round.
        new TweenSequence(Transform)
            .Append(Transform.ScaleTo(size * new Vector3(1.06f, .92f, 1), .2f))
            .Append(Transform.MoveTo(ground + Vector3.UnitY, .35f))
            .Join(Transform.ScaleTo(size, .15f))
            .Append(Transform.MoveTo(ground, .7f).With(Ease.OutBounce))
            .Wait(.6f)
            .Repeated();
    }
}
