/*
 * Squashes or jiggles food by moving its scale along a curve and back to where it began.
 * TriggerSquash starts the routine and drops a call that comes while one still runs. startScale is
 * read in OnBegin, so a subclass that overrides OnBegin has to call this one too.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>Something to eat, or to cook with, that squashes and jiggles.</summary>
public abstract class FoodObject : TappableInteractable
{
    public const int Squash = 1, Jiggle = 2;

    public DishModifier modifier;
    public Curve squashAnimCurve = Curve.Smooth((0, 0), (.5f, 1), (1, 0));
    public Curve jiggleAnimCurve = Curve.Smooth((0, 0), (.1f, 1), (.3f, 0), (.45f, .6f), (.62f, 0), (.75f, .25f), (1, 0));
    public Vector3 squashedValue = new(1.05f, .9f, 1.05f);
    public float squashDuration = .1f, jiggleDuration = 1.6f;

    protected Vector3 startScale;
    Card? card;
    Routine? moving;

    public Card Card => card ??= Object.GetBelow<Card>(inactive: true)!;
    public bool IsStinky => modifier >= DishModifier.Stinky1;

    /// <param name="kind"><see cref="Squash"/> or <see cref="Jiggle"/>. Nothing happens while it still moves.</param>
    public void TriggerSquash(int kind)
    {
        if (moving is not { IsRunning: true } && kind is Squash or Jiggle)
        {
            moving = StartRoutine(kind == Squash ? Move(squashAnimCurve, squashDuration, squashedValue)
                : Move(jiggleAnimCurve, jiggleDuration, startScale * squashedValue));
        }
    }

    protected override void OnBegin() => startScale = Transform.Scale;

    /// <summary>
    /// The closing action sets startScale itself, so repeated moves don't add up. For a jiggle at y
    /// scale 2 the target is 2 * .9 = 1.8, reached where the curve is 1.
    /// </summary>
    IEnumerator Move(Curve curve, float duration, Vector3 target) => Utils.DoActionForDuration(duration,
        share => Transform.Scale = Vector3.Lerp(startScale, target, Math.Clamp(curve.Evaluate(share), 0, 1)),
        () => Transform.Scale = startScale);
}
