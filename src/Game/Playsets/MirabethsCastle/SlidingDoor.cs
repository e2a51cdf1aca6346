/*
 * Moves a door between the place it has at creation and openPosition. Each tap reverses direction,
 * and OnTick runs progress up or down from where it stands.
 */
namespace Orvane.Playset.MirabethsCastle;

/// <summary>A door that slides aside, and back at once when it is tapped on its way.</summary>
public sealed class SlidingDoor : Component
{
    const string SFXOpenDoor = "open", SFXCloseDoor = "close";

    public TappableInteractable[] triggers = [];
    public Transform door = null!;

    /// <summary>Seconds for the whole way.</summary>
    public float duration = 1;
    public Vector3 openPosition;

    Vector3 closedPosition;
    /// <summary>
    /// OnTrigger negates this before use, so the first tap gives 1 and opens.
    /// </summary>
    int direction = -1;
    float progress;
    bool isSliding;

    protected override void OnCreate()
    {
        closedPosition = door.Position;
        triggers.AddTapListener(OnTrigger);
    }

    protected override void OnTick()
    {
        if (!isSliding)
        {
            return;
        }
        progress += App.Clock.Delta * direction;
        // Tested before the clamp: with a duration of 1, a progress of 1.02 ends the slide and is
        // then cut to 1, exactly the open place.
        isSliding = progress > 0 && progress < duration;
        progress = Math.Clamp(progress, 0, duration);
        float share = progress / duration;
        door.Position = Vector3.Lerp(closedPosition, openPosition, Ease.SmoothStep(share));
    }

    void OnTrigger()
    {
        (isSliding, direction) = (true, -direction);
        Object.Sounds?.Play(direction > 0 ? SFXOpenDoor : SFXCloseDoor);
    }
}
