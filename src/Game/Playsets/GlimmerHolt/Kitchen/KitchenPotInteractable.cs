/*
 * Moves the pot in two phases. AddIngredient starts the Rumble routine or raises the level it
 * climbs to, and Cook ends it and starts CookRoutine, which wobbles the pot and then eases it back
 * to rest. Both routines write the same transform and share rumbleT and ingredientCount, so no
 * ingredient should be added until cooking has set these to 0.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>The pot. It rumbles more with each ingredient, and turns and wobbles while it cooks.</summary>
public sealed class KitchenPotInteractable : TappableInteractable
{
    public Particles? poof, badPoof;
    public Curve curve = Curve.Smooth((0, .5f), (.2f, 1), (.4f, 0), (.6f, 1), (.8f, 0), (1, .5f));

    /// <summary>An axis that doesn't wobble keeps this one's scale.</summary>
    public Transform thisTransform = null!;
    public float scaleOffset = .12f, wobbleSpeed = 1;
    public bool disableXWobble, disableYWobble, disableZWobble;
    public float maxIngredients = 6;
    public Vector3 startScale = new(.7f);

    Vector3 startRot, startPos;
    bool rumbling;
    float ingredientCount, rumbleTimer;

    /// <summary>0 at rest, 1 when it is full.</summary>
    float rumbleT;

    float Now => (float)App.Clock.Time;

    public void AddIngredient()
    {
        if (!rumbling)
        {
            ResetRotation();
            (rumbleTimer, ingredientCount) = (0, 1);
            StartRoutine(Rumble());
        }
        else if (ingredientCount < maxIngredients)
        {
            // The climb to the new level begins gently again. At maxIngredients further ones
            // change nothing.
            rumbleTimer = 0;
            ingredientCount++;
        }
    }

    public void Cook(bool stinky)
    {
        // Rumble sees this when it next resumes and leaves its loop.
        rumbling = false;
        StartRoutine(CookRoutine());
        (stinky ? badPoof : poof)?.Play();
    }

    /// <summary>
    /// Upright as long as rumbleT is 0; otherwise it sets the shake of this moment.
    /// </summary>
    public void ResetRotation() => Shake(0);

    protected override void OnBegin()
    {
        // Must come before startRot is read, so that the pose to return to is the upright one.
        ResetRotation();
        (startRot, startPos) = (Transform.WorldRotation, Transform.WorldPosition);
    }

    void Shake(float turned) =>
        Transform.WorldRotation = new Vector3(5 * rumbleT * MathF.Sin(6 * Now),
            70 * rumbleT * MathF.Sin(2 * Now) + turned, 5 * rumbleT * MathF.Sin(7 * Now));

    IEnumerator Rumble()
    {
        rumbling = true;
        while (rumbling)
        {
            // Three of six give .5, which leads to a scale of .85, half way from .7 to 1.
            float full = ingredientCount / maxIngredients;
            if (rumbleT < full)
            {
                // The share of the gap closed in a frame grows with the timer and reaches 1 after
                // two seconds, so the level is met exactly.
                rumbleT += (full - rumbleT) * Math.Clamp(rumbleTimer, 0, 1);
                rumbleTimer += App.Clock.Delta / 2;
            }
            Transform.Scale = Vector3.Lerp(startScale, Vector3.One, Math.Clamp(rumbleT, 0, 1));
            Shake(7 * rumbleT + 3);
            Transform.WorldPosition = startPos + new Vector3(.1f, .2f, 0) * rumbleT;
            yield return null;
        }
    }

    IEnumerator CookRoutine()
    {
        Transform.Scale = Vector3.One;
        for (float time = .1f; time < 1;)
        {
            time += App.Clock.Delta * wobbleSpeed;
            Transform.Scale =
                SquashAndStretch.ScaleAt(curve.Evaluate(time), scaleOffset, thisTransform.Scale, disableXWobble, disableYWobble, disableZWobble);
            // The turn adds up from frame to frame, by about 6 at the start and 15 at the end.
            Transform.WorldRotation = new Vector3(15 * MathF.Sin(10 * Now), Transform.WorldRotation.Y + (time + .5f) * 10, 25 * MathF.Sin(15 * Now));
            // After the last step it goes straight on to the settling, without a frame between.
            if (time < 1)
            {
                yield return null;
            }
        }
        for (float time = 0; time < 1;)
        {
            // Held at 1 so that the last step lands exactly on the resting pose, though each step
            // starts from the current values.
            time = MathF.Min(time + App.Clock.Delta * wobbleSpeed / 2, 1);
            Transform.WorldTurn = Quaternion.Lerp(Transform.WorldTurn, Angles.ToTurn(startRot), time);
            Transform.WorldPosition = Vector3.Lerp(Transform.WorldPosition, startPos, time);
            Transform.Scale = Vector3.Lerp(Transform.Scale, startScale, time);
            yield return null;
        }
        // Not earlier: the next AddIngredient needs rumbleT at 0 to start upright.
        ingredientCount = rumbleT = 0;
    }
}
