/*
 * Builds a motion for one of four value types, each with its own Lerp, and starts it at once. The
 * goal is fixed when To is called, as the lambda ignores its argument.
 */
using System.Numerics;

namespace Engine;

/// <summary>Leads any value to a goal.</summary>
public static class Lead
{
    public static Motion To(object? target, Func<float> get, Action<float> set, float goal, float seconds) => Start(new ValueMotion<float>(target, get, set, _ => goal, float.Lerp, seconds));
    public static Motion To(object? target, Func<Vector2> get, Action<Vector2> set, Vector2 goal, float seconds) => Start(new ValueMotion<Vector2>(target, get, set, _ => goal, Vector2.Lerp, seconds));
    public static Motion To(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 goal, float seconds) => Start(new ValueMotion<Vector3>(target, get, set, _ => goal, Vector3.Lerp, seconds));
    public static Motion To(object? target, Func<Color> get, Action<Color> set, Color goal, float seconds) => Start(new ValueMotion<Color>(target, get, set, _ => goal, Color.Lerp, seconds));

    /// <summary>
    /// Needs a current App. The motion is returned while already running; a MotionSequence that
    /// takes it in releases it from there first.
    /// </summary>
    internal static Motion Start(Motion motion)
    {
        App.Current.Motions.Start(motion);
        return motion;
    }
}
