/*
 * Each tick moves the phase by the frame's time times the speed, wraps or turns it at the bound,
 * and writes the curve's value there to the named property.
 */
namespace Orvane.Playset;

/// <summary>Runs a number of a renderer's material round and round.</summary>
public sealed class ShaderTimer : Component
{
    public enum AnimationType { Loop, ReverseLoop, PingPong }

    public string propertyName = "";
    public AnimationType animationType;

    /// <summary>Added to the phase each second.</summary>
    public float speed = 1;
    /// <summary>
    /// The phase reaches the curve undivided, so this bound is in the curve's own units.
    /// </summary>
    public float loopUpperBound = 1;

    /// <summary>The number for each phase.</summary>
    public Curve animationCurve = Curve.Straight((0, 0), (1, 1));
    /// <summary>
    /// Only PingPong reads it, and flips it at either end.
    /// </summary>
    public bool isForwards = true;

    Renderer renderer = null!;

    public float Phase { get; private set; }

    protected override void OnBegin() => renderer = Object.Get<Renderer>()!;

    protected override void OnTick()
    {
        Advance(App.Clock.Delta * speed);
        renderer.Overrides.Set(propertyName, animationCurve.Evaluate(Phase));
    }

    internal void Advance(float way)
    {
        float bound = loopUpperBound;
        switch (animationType)
        {
            case AnimationType.Loop:
                Phase = Utils.Loop(Phase + way, bound);
                break;
            case AnimationType.ReverseLoop:
                Phase = Utils.Loop(Phase - way, bound);
                break;
            case AnimationType.PingPong:
                Phase += isForwards ? way : -way;
                if (Phase > bound || Phase < 0)
                {
                    // The overshoot is folded back: with bound 1, a step from 0.9 by 0.3 reaches
                    // 1.2, and the phase becomes 0.8, now falling.
                    Phase = isForwards ? bound - Utils.Loop(Phase, bound) : Utils.Loop(-Phase, bound);
                    isForwards = !isForwards;
                }
                break;
        }
    }
}
