/*
 * A tap on a door trigger sends the train from the turntable into that door's tunnel; the next
 * tap, on a door or the turntable, brings it out again. MoveTrain runs either ride: turn and open
 * the door, move, turn back and close it. After a ride inwards the train is put into a random
 * tunnel, and targetRotation and targetDoor are changed with it, because the ride out relies on
 * them. Taps during a ride are ignored.
 */
namespace Orvane.Playset.MorvathsLair;

/// <summary>
/// Carries buns from its turntable into one of the ovens. Nobody knows out of which it will come: while it is out of sight it changes tunnels.
/// </summary>
public sealed class MonorailTrain : Component
{
    const string AudioId = "TrainSound";

    /// <summary>How far a door sinks, in this object's space.</summary>
    const float DoorMoveAmount = 4.156f;

    /// <summary>
    /// Triggers, doors and angles belong together by index, so all three must have the same order
    /// and length.
    /// </summary>
    public TappableInteractable[] doorTriggers = [];
    public TappableInteractable platformTrigger = null!;
    public Transform[] doors = [];
    public Transform train = null!, platform = null!;
    public float RotateAndMoveDoorTime = .3f;
    public float TrainMoveTime = 2, TrainMoveAmount = 18;

    /// <summary>Where the doors lie, seen from the turntable.</summary>
    readonly float[] angles = [-45, 0, 45];

    bool isInTunnel;
    Routine? ride;
    Vector3 targetRotation, doorTargetPosition;
    Transform targetDoor = null!;

    Vector3 TrainForward => Vector3.Transform(Vector3.UnitZ, train.Turn);

    protected override void OnCreate()
    {
        foreach (var trigger in doorTriggers)
        {
            trigger.Tapped.AddListener(OnDoorTapped);
        }
        platformTrigger.Tapped.AddListener(OnPlatformTapped);
    }

    void OnDoorTapped(SceneObject tapped)
    {
        if (ride is { IsRunning: true })
        {
            return;
        }
        // Only a train on the turntable takes its goal from the tapped door. One in a tunnel keeps
        // the goal that MoveTrainToRandomTunnel chose, whichever door is tapped.
        if (!isInTunnel)
        {
            int door = Array.IndexOf(doorTriggers, tapped.Get<TappableInteractable>());
            (targetRotation.Y, targetDoor) = (angles[door], doors[door]);
        }
        // No ride is running here, so the door is closed and its position is the upper end of its
        // way.
        doorTargetPosition = targetDoor.Position - DoorMoveAmount * Vector3.UnitY;
        ride = StartRoutine(MoveTrain());
    }

    void OnPlatformTapped(SceneObject tapped)
    {
        if (isInTunnel)
        {
            // The turntable is not among the door triggers, but inside a tunnel the tapped object
            // is not looked up.
            OnDoorTapped(tapped);
        }
    }

    IEnumerator MoveTrain()
    {
        // Flipped at the start, so during the ride it tells where the train is going, not where it
        // is.
        isInTunnel = !isInTunnel;
        Object.Sounds?.Play(AudioId);
        var door = targetDoor;
        Vector3 closed = door.Position, opened = doorTargetPosition;
        yield return TurnTo(Angles.ToTurn(targetRotation), door, closed, opened);

        // Read after the turn, when forward points along the tunnel. The ride out goes backwards
        // by the same amount, which ends on the turntable.
        Vector3 start = train.Position, end = start + TrainForward * (isInTunnel ? TrainMoveAmount : -TrainMoveAmount);
        yield return Utils.DoActionForDuration(TrainMoveTime, share => train.Position = Vector3.Lerp(start, end, share));

        yield return TurnTo(Quaternion.Identity, door, opened, closed);
        if (isInTunnel)
        {
            MoveTrainToRandomTunnel();
        }
    }

    /// <summary>Train and turntable turn while the door moves.</summary>
    IEnumerator TurnTo(Quaternion end, Transform door, Vector3 doorStart, Vector3 doorEnd)
    {
        // Taken once before the movement, so that each share is measured from the same start.
        Quaternion platformStart = platform.Turn, trainStart = train.Turn;
        return Utils.DoActionForDuration(RotateAndMoveDoorTime, share =>
        {
            platform.Turn = Quaternion.Slerp(platformStart, end, share);
            train.Turn = Quaternion.Slerp(trainStart, end, share);
            door.Position = Vector3.Lerp(doorStart, doorEnd, share);
        });
    }

    void MoveTrainToRandomTunnel()
    {
        // The train has already turned back to zero, so it needs the old tunnel's angle again to
        // find the way back to the middle.
        train.Rotation = targetRotation;
        train.Position -= TrainForward * TrainMoveAmount;
        // The upper bound is exclusive: three doors give 0, 1 or 2. It may be the same tunnel
        // again, and then the train ends where it was.
        int tunnel = App.Random.Next(doors.Length);
        (targetRotation.Y, targetDoor) = (angles[tunnel], doors[tunnel]);
        train.Rotation = targetRotation;
        // From the tunnel at -45 to the one at 45, this is 18 back to the middle and 18 out along
        // the new angle.
        train.Position += TrainForward * TrainMoveAmount;
        // The ride out begins with a turn from zero, together with the turntable, which also rests
        // there.
        train.Rotation = Vector3.Zero;
    }
}
