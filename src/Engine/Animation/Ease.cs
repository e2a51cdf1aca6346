/*
 * Holds easing functions, most of them made from a few that start slowly: Out turns such a
 * function round and InOut joins both forms. Static fields are set in the order they are written,
 * so a function has to stand above those made from it; otherwise they would capture null.
 */
namespace Engine;

/// <summary>How a tween speeds up and slows down: from its share of time to its share of the way. A <see cref="Curve"/> serves as well.</summary>
public static class Ease
{
    const float Overshoot = 1.70158f;

    public static readonly Func<float, float> Linear = p => p;
    public static readonly Func<float, float> InSine = p => 1 - MathF.Cos(p * MathF.PI / 2);
    public static readonly Func<float, float> InOutSine = p => (1 - MathF.Cos(p * MathF.PI)) / 2;
    public static readonly Func<float, float> InQuad = p => p * p;
    public static readonly Func<float, float> OutQuad = Out(InQuad);
    public static readonly Func<float, float> InOutQuad = InOut(InQuad);

    /// <summary>Gentle at both ends.</summary>
    public static readonly Func<float, float> SmoothStep = p => p * p * (3 - 2 * p);
    public static readonly Func<float, float> InCubic = p => p * p * p;
    public static readonly Func<float, float> OutCubic = Out(InCubic);
    public static readonly Func<float, float> InOutCubic = InOut(InCubic);
    /// <summary>
    /// Dips below 0 before it rises: at p = .5 it gives about -.088.
    /// </summary>
    public static readonly Func<float, float> InBack = p => p * p * ((Overshoot + 1) * p - Overshoot);
    public static readonly Func<float, float> OutBack = Out(InBack);
    public static readonly Func<float, float> InOutBack = InOut(p => p * p * ((Overshoot * 1.525f + 1) * p - Overshoot * 1.525f));
    public static readonly Func<float, float> OutBounce = Bounce;
    public static readonly Func<float, float> InOutBounce = InOut(p => 1 - Bounce(1 - p));

    /// <summary>What a tween does that names nothing else.</summary>
    public static readonly Func<float, float> Default = OutQuad;

    /// <summary>
    /// Runs the ease backwards and upside down: OutQuad at .25 is 1 - .75 * .75 = .4375.
    /// </summary>
    static Func<float, float> Out(Func<float, float> ease) => p => 1 - ease(1 - p);
    /// <summary>
    /// Each half is the ease at double pace and half height: InOutQuad gives .125 at .25 and .875
    /// at .75.
    /// </summary>
    static Func<float, float> InOut(Func<float, float> ease) => p => p < .5f ? ease(2 * p) / 2 : 1 - ease(2 - 2 * p) / 2;

    /// <summary>
    /// Four pieces of one parabola that meet at 1. Each later piece first shifts p to its own
    /// lowest point, and the second factor already uses the shifted p.
    /// </summary>
    static float Bounce(float p)
    {
        const float steep = 7.5625f, arc = 2.75f;
        return p < 1 / arc ? steep * p * p
            : p < 2 / arc ? steep * (p -= 1.5f / arc) * p + .75f
            : p < 2.5f / arc ? steep * (p -= 2.25f / arc) * p + .9375f
            : steep * (p -= 2.625f / arc) * p + .984375f;
    }
}
