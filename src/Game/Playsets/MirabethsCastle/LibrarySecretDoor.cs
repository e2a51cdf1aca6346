/*
 * A tap on one of the triggers flips isOpen and starts a turn, which OnTick carries out over the
 * duration. Until isRotating is cleared at the end, further taps do nothing.
 */
namespace Orvane.Playset.MirabethsCastle;

/// <summary>A bookcase that turns half round to open, and half round again to close, always the same way.</summary>
public sealed class LibrarySecretDoor : Component
{
    const string SFXOpenDoor = "open", SFXCloseDoor = "close";

    /// <summary>
    /// Closing runs on to -360, which looks the same as 0, so the next opening can start from zero
    /// without a visible jump.
    /// </summary>
    static readonly Vector3 openRotation = new(0, -180, 0), closeRotation = new(0, -360, 0);

    public TappableInteractable[] triggers = [];
    public Transform door = null!;
    public float duration = 1;

    bool isOpen, isRotating;
    float progress;

    protected override void OnCreate() => triggers.AddTapListener(OnTrigger);

    protected override void OnTick()
    {
        if (!isRotating)
        {
            return;
        }
        var (start, end) = isOpen ? (Vector3.Zero, openRotation) : (openRotation, closeRotation);
        float share = Math.Clamp(progress / duration, 0, 1);
        door.Rotation = Vector3.Lerp(start, end, Ease.SmoothStep(share));
        progress += App.Clock.Delta;
        if (progress > duration)
        {
            isRotating = false;
            // The share above was taken before progress grew and may be short of 1, so the end is
            // set outright.
            door.Rotation = end;
        }
    }

    void OnTrigger()
    {
        if (!isRotating)
        {
            (isOpen, isRotating, progress) = (!isOpen, true, 0);
            Object.Sounds?.Play(isOpen ? SFXOpenDoor : SFXCloseDoor);
        }
    }
}
