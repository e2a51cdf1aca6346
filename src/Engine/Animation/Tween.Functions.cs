/*
 * Works out an eased value directly from a time, without starting a tween or keeping any state.
 * Each public function divides time by duration and gives that share to the private curve of the
 * same name; the result scales the change, which is added to the start. All curves give 0 at 0 and
 * 1 at 1, so a run begins at start and ends at start + change. The duration must not be zero, as 0
 * / 0 would make the result NaN.
 */
using System.Numerics;

namespace Engine;

/// <summary>Easing as plain functions of time: from a start by a change within a duration. Times beyond it are not cut off.</summary>
public abstract partial class Tween
{
    /// <summary>
    /// The change is a difference and not the goal: start 10, change 20, time 1 of 4 gives 10 + 20
    /// * 0.25 = 15.
    /// </summary>
    public static float Linear(float time, float start, float change, float duration) => start + change * Linear(time / duration);
    /// <summary>
    /// One share serves all three axes, so the point stays on the straight line whatever the curve.
    /// </summary>
    public static Vector3 Linear(float time, Vector3 start, Vector3 change, float duration) => start + change * Linear(time / duration);
    public static float QuadIn(float time, float start, float change, float duration) => start + change * QuadIn(time / duration);
    public static Vector3 QuadIn(float time, Vector3 start, Vector3 change, float duration) => start + change * QuadIn(time / duration);
    public static float QuadOut(float time, float start, float change, float duration) => start + change * QuadOut(time / duration);
    public static Vector3 QuadOut(float time, Vector3 start, Vector3 change, float duration) => start + change * QuadOut(time / duration);
    public static float QuadInOut(float time, float start, float change, float duration) => start + change * QuadInOut(time / duration);
    public static Vector3 QuadInOut(float time, Vector3 start, Vector3 change, float duration) => start + change * QuadInOut(time / duration);
    public static float CubicIn(float time, float start, float change, float duration) => start + change * CubicIn(time / duration);
    public static Vector3 CubicIn(float time, Vector3 start, Vector3 change, float duration) => start + change * CubicIn(time / duration);
    public static float CubicOut(float time, float start, float change, float duration) => start + change * CubicOut(time / duration);
    public static Vector3 CubicOut(float time, Vector3 start, Vector3 change, float duration) => start + change * CubicOut(time / duration);
    public static float BounceOut(float time, float start, float change, float duration) => start + change * BounceOut(time / duration);
    public static Vector3 BounceOut(float time, Vector3 start, Vector3 change, float duration) => start + change * BounceOut(time / duration);

    /// <summary>Fast at both ends, slow in the middle.</summary>
    public static float EaseMiddle(float time, float start, float change, float duration) => start + change * EaseMiddle(time / duration);
    public static float CircIn(float time, float start, float change, float duration) => start + change * CircIn(time / duration);
    public static float CircOut(float time, float start, float change, float duration) => start + change * CircOut(time / duration);

    static float Linear(float p) => p;
    static float QuadIn(float p) => p * p;
    /// <summary>
    /// The same as 1 - (1 - p) * (1 - p): half the time already gives 0.75.
    /// </summary>
    static float QuadOut(float p) => -p * (p - 2);
    /// <summary>
    /// Both halves give 0.5 at p = 0.5, so there is no jump; 0.25 gives 0.125 and 0.75 gives 0.875.
    /// </summary>
    static float QuadInOut(float p) => p < 0.5f ? 2 * p * p : -0.5f * ((2 * p - 1) * (2 * p - 3) - 1);
    static float CubicIn(float p) => p * p * p;
    /// <summary>
    /// CubicIn turned about: p - 1 runs from -1 to 0, so its cube does too, and half the time gives
    /// 0.875.
    /// </summary>
    static float CubicOut(float p) => 1 + CubicIn(p - 1);
    /// <summary>
    /// The slope is 2.5 at both ends and about 0.44 at p = 0.5, where the value is 0.5.
    /// </summary>
    static float EaseMiddle(float p) => ((((3 * p - 7.5f) * p + 9) * p - 6) * p + 2.5f) * p;
    /// <summary>
    /// Only for p from -1 to 1; past the duration the root is of a negative number and gives NaN.
    /// </summary>
    static float CircIn(float p) => 1 - MathF.Sqrt(1 - p * p);
    /// <summary>
    /// Here p may run from 0 to 2 before the root fails, so a negative time gives NaN.
    /// </summary>
    static float CircOut(float p) => MathF.Sqrt(1 - (p - 1) * (p - 1));

    /// <summary>Four arcs, each lower than the one before.</summary>
    static float BounceOut(float p)
    {
        const float width = 2.75f;
        var (middle, height) = p switch
        {
            < 1 / width => (0f, 0f),
            < 2 / width => (1.5f, 0.75f),
            < 2.5f / width => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        // 7.5625 is width squared, so every arc reaches exactly 1 where the next begins: at p = 2
        // / 2.75 the second gives 0.5 * 0.5 + 0.75 = 1. Change one number and the others must
        // follow.
        return 7.5625f * (p - middle / width) * (p - middle / width) + height;
    }
}
