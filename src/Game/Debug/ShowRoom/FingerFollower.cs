/*
 * Follows a held finger in OnTick and tweens home on release; a finger that is not null means it
 * is held.
 */
namespace Orvane.Debugging;

/// <summary>Goes where the finger takes it, and drops back onto its place.</summary>
public sealed class FingerFollower : TappableInteractable
{
    TouchInfo? finger;
    Vector3 home, grip;

    /// <summary>
    /// Uses the depth of home, so dragging keeps that distance from the camera.
    /// </summary>
    Vector3 UnderFinger =>
        Camera.Main!.ScreenToWorld(new Vector3(finger!.currentPosition.X, finger.currentPosition.Y, Camera.Main.WorldToScreen(home).Z));

    public override void OnDrag(TouchInfo touchInfo)
    {
        // A drop still running would fight the finger over the position.
        App.Tweens.Kill(Transform);
        finger = touchInfo;
        grip = Transform.WorldPosition - UnderFinger;
    }

    public override void OnReleased()
    {
        finger = null;
        Transform.MoveInWorldTo(home, .7f).With(Ease.OutBounce);
    }

    protected override void OnBegin() => home = Transform.WorldPosition;

    protected override void OnTick()
    {
        if (finger != null)
        {
            // Only Y is limited: it cannot sink below home.
            Transform.WorldPosition = Vector3.Max(UnderFinger + grip, home with { X = float.MinValue, Z = float.MinValue });
        }
    }
}
