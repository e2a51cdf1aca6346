/*
 * Repeats a mouse demonstration over a photograph. Play first stops the one before, then starts
 * Steps, which glides the arrow from place to place and presses through Press. It loops until Stop
 * ends the routine, kills the tweens it left running and hides the object.
 */
namespace Orvane.Menus;

/// <summary>Shows over and over again what to do with the mouse.</summary>
public sealed class TutorialMouse : Component
{
    const float GlideSeconds = .55f, PressSeconds = .12f, RestSeconds = .9f, PressedScale = .8f;

    static readonly Vector2 comesFrom = new(150, -110);

    public RectTransform arrow = null!;

    /// <summary>Spreads where the button is pressed.</summary>
    public Graphic ring = null!;

    /// <summary>Lies where the photograph lies, with a unit for each of its pixels.</summary>
    public RectTransform sheet = null!;

    Routine? routine;

    public void Play(TutorialImage image)
    {
        Stop();
        // Steps reads places[0], so an image without places starts nothing and the mouse stays
        // hidden.
        if (image.Places.Count > 0)
        {
            Object.ActiveSelf = true;
            routine = StartRoutine(Steps(image));
        }
    }

    public void Stop()
    {
        StopRoutine(routine);
        App.Tweens.Kill(arrow);
        App.Tweens.Kill(ring);
        App.Tweens.Kill(ring.Object.Rect);
        Object.ActiveSelf = false;
    }

    IEnumerator Steps(TutorialImage image)
    {
        // Turns pixels counted down from the top left into offsets from the centre with y upward:
        // on a sheet of 1000 by 600, (100, 50) becomes (-400, 250).
        Vector2[] places = [.. image.Places.Select(place => new Vector2(place.X - sheet.Size.X / 2, sheet.Size.Y / 2 - place.Y))];
        while (true)
        {
            arrow.Scale = Vector3.One;
            ring.Alpha = 0;
            arrow.AnchoredPosition = places[0] + comesFrom;
            foreach (var place in places)
            {
                arrow.SlideTo(place, GlideSeconds).With(Ease.InOutCubic);
                yield return Wait.Seconds(GlideSeconds);
                // A drag presses at its first place and keeps the arrow small until after the
                // last; clicks press and release at each place.
                if (!image.IsDrag || place == places[0])
                {
                    Press(place);
                    yield return Wait.Seconds(PressSeconds * 2);
                }
                if (!image.IsDrag)
                {
                    arrow.ScaleTo(1, PressSeconds);
                    yield return Wait.Seconds(PressSeconds * 2);
                }
            }
            arrow.ScaleTo(1, PressSeconds);
            yield return Wait.Seconds(RestSeconds);
        }
    }

    void Press(Vector2 place)
    {
        arrow.ScaleTo(PressedScale, PressSeconds);
        var spread = ring.Object.Rect;
        spread.AnchoredPosition = place;
        spread.Scale = new Vector3(.3f);
        spread.ScaleTo(1, .4f).With(Ease.OutCubic);
        ring.Alpha = 1;
        ring.FadeTo(0, .4f);
    }
}
