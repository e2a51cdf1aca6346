/*
 * Makes and starts the usual tweens of places, pictures and groups; each is listed at once, so
 * With, After and Then can still be added before its first step. Those that lead to a goal are
 * ValueTweens: they write the whole value at every step, so two of them on the same value
 * overwrite each other. Punches and shakes are OffsetTweens, which add only the difference to
 * their last offset and so can run beside the others. Swing and Tremble supply that offset as a
 * function of the plain share of time, which an ease does not change.
 */
using System.Numerics;

namespace Engine;

/// <summary>The tweens that things make, as in "Transform.MoveTo(place, 0.5f).With(Ease.OutBack).Then(Land)".</summary>
public static class TweenExtensions
{
    /// <summary>
    /// The position is read when the first run begins, after any delay, and not when this is
    /// called; so in a sequence it sets out from where the part before it ended.
    /// </summary>
    public static Tween MoveTo(this Transform place, Vector3 position, float seconds) =>
        Tween.To(place, () => place.Position, p => place.Position = p, position, seconds);
    public static Tween MoveInWorldTo(this Transform place, Vector3 position, float seconds) =>
        Tween.To(place, () => place.WorldPosition, p => place.WorldPosition = p, position, seconds);
    public static Tween ScaleTo(this Transform place, Vector3 scale, float seconds) =>
        Tween.To(place, () => place.Scale, s => place.Scale = s, scale, seconds);
    /// <summary>
    /// The same scale on all three axes: 2 leads to (2, 2, 2).
    /// </summary>
    public static Tween ScaleTo(this Transform place, float scale, float seconds) => place.ScaleTo(new Vector3(scale), seconds);

    /// <summary>Turns the shortest way.</summary>
    public static Tween TurnTo(this Transform place, Vector3 degrees, float seconds) =>
        Tween.Start(new ValueTween<Quaternion>(place, () => place.Turn, t => place.Turn = t, _ => Angles.ToTurn(degrees), Quaternion.Slerp, seconds));

    /// <summary>Turns on by an angle, full circles included.</summary>
    public static Tween TurnBy(this Transform place, Vector3 degrees, float seconds) =>
        Tween.Start(new ValueTween<Vector3>(place, () => place.Rotation, r => place.Rotation = r, from => from + degrees, Vector3.Lerp, seconds));

    public static Tween SlideTo(this RectTransform place, Vector2 position, float seconds) =>
        Tween.To(place, () => place.AnchoredPosition, p => place.AnchoredPosition = p, position, seconds);
    /// <summary>
    /// The setter reads the position anew at every step and replaces only X, so a SlideToY can run
    /// at the same time.
    /// </summary>
    public static Tween SlideToX(this RectTransform place, float x, float seconds) =>
        Tween.To(place, () => place.AnchoredPosition.X, v => place.AnchoredPosition = place.AnchoredPosition with { X = v }, x, seconds);
    public static Tween SlideToY(this RectTransform place, float y, float seconds) =>
        Tween.To(place, () => place.AnchoredPosition.Y, v => place.AnchoredPosition = place.AnchoredPosition with { Y = v }, y, seconds);
    public static Tween SizeTo(this RectTransform place, Vector2 size, float seconds) =>
        Tween.To(place, () => place.SizeDelta, s => place.SizeDelta = s, size, seconds);

    public static Tween FadeTo(this Graphic picture, float alpha, float seconds) =>
        Tween.To(picture, () => picture.Alpha, a => picture.Alpha = a, alpha, seconds);
    public static Tween FadeTo(this CanvasGroup group, float alpha, float seconds) =>
        Tween.To(group, () => group.Alpha, a => group.Alpha = a, alpha, seconds);

    /// <summary>
    /// Swings out by a vector and back, some times a second, ever less; swings to the other side are <paramref name="elasticity"/> as wide.
    /// </summary>
    public static Tween PunchScale(this Transform place, Vector3 by, float seconds, int perSecond = 10, float elasticity = 1) =>
        Tween.Start(new OffsetTween(place, d => place.Scale += d, Swing(by, seconds, perSecond, elasticity), seconds));
    /// <summary>
    /// The lambda gets a difference, not a place: when the offset goes from 3 to 1, d is -2.
    /// </summary>
    public static Tween PunchPosition(this Transform place, Vector3 by, float seconds, int perSecond = 10, float elasticity = 1) =>
        Tween.Start(new OffsetTween(place, d => place.Position += d, Swing(by, seconds, perSecond, elasticity), seconds));
    public static Tween PunchRotation(this Transform place, Vector3 degrees, float seconds, int perSecond = 10, float elasticity = 1) =>
        Tween.Start(new OffsetTween(place, d => place.Rotation += d, Swing(degrees, seconds, perSecond, elasticity), seconds));

    /// <summary>Trembles in all directions, some times a second; fades unless told otherwise.</summary>
    public static Tween ShakeScale(this Transform place, float seconds, Vector3 strength, int perSecond = 10, bool fade = true) =>
        Tween.Start(new OffsetTween(place, d => place.Scale += d, Tremble(strength, seconds, perSecond, fade), seconds));
    public static Tween ShakePosition(this Transform place, float seconds, Vector3 strength, int perSecond = 10, bool fade = true) =>
        Tween.Start(new OffsetTween(place, d => place.Position += d, Tremble(strength, seconds, perSecond, fade), seconds));
    /// <summary>
    /// The strength is in degrees about each axis, as it is added to Rotation.
    /// </summary>
    public static Tween ShakeRotation(this Transform place, float seconds, Vector3 strength, int perSecond = 10, bool fade = true) =>
        Tween.Start(new OffsetTween(place, d => place.Rotation += d, Tremble(strength, seconds, perSecond, fade), seconds));

    /// <summary>
    /// With 5 swings and an elasticity of 0.5, the offset is 0.9 of the vector at p = 0.1 and -0.7
    /// * 0.5 = -0.35 of it at p = 0.3.
    /// </summary>
    static Func<float, Vector3> Swing(Vector3 by, float seconds, int perSecond, float elasticity)
    {
        // A whole number of half waves brings the sine back to zero at the end. Halves round to
        // the even number: 10 a second for 0.25 seconds make 2.
        float swings = MathF.Max(1, MathF.Round(perSecond * seconds));
        return p =>
        {
            float swing = MathF.Sin(p * swings * MathF.PI) * (1 - p);
            return by * (swing < 0 ? swing * elasticity : swing);
        };
    }

    /// <summary>
    /// All places are drawn here, once, and the returned function only moves between them; so a
    /// repeated or rewound tween trembles the same way again.
    /// </summary>
    static Func<float, Vector3> Tremble(Vector3 strength, float seconds, int perSecond, bool fade)
    {
        // At least one, so that the division and the array below hold; with just one there is no
        // place between the two at rest and nothing moves.
        int jolts = Math.Max(1, (int)MathF.Round(perSecond * seconds));
        // The program's own generator: with a seed in the options, the same order of calls gives
        // the same shake.
        var random = App.Current.Random;
        var places = new Vector3[jolts + 1];            // it begins and ends at rest
        for (int i = 1; i < jolts; i++)
        {
            // Moves the range from 0..1 to about -0.5..0.5, so that each axis can go either way.
            var direction = new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) - new Vector3(.4999f);
            // The direction has length 1 before strength scales each axis, so a strength of 0
            // keeps that axis still. With 5 jolts the fade goes 0.8, 0.6, 0.4, 0.2.
            places[i] = strength * Vector3.Normalize(direction) * (fade ? 1 - i / (float)jolts : 1);
        }
        return p =>
        {
            // Close to the end p * jolts can round up to jolts itself; the limit keeps from + 1
            // inside the array. With 5 jolts, p = 0.5 gives 2.5: half way from place 2 to place 3.
            int from = Math.Min((int)(p * jolts), jolts - 1);
            return Vector3.Lerp(places[from], places[from + 1], p * jolts - from);
        };
    }
}
