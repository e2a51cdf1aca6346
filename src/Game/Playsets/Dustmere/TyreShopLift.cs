/*
 * Moves a lift between two positions at the tap of two buttons. Both taps go through Press, which
 * clicks, sets the lights and starts MoveLift as a routine. MoveLift rides only if the direction
 * differs from the state, so a tap for where the lift already is gives no more than the click.
 */
namespace Orvane.Playset.Dustmere;

/// <summary>A car lift with a button for up and one for down. A light shows which of them would do something.</summary>
public sealed class TyreShopLift : Component
{
    public enum LiftState { UP, DOWN }

    const string SFXButtonUpId = "button_up", SFXButtonDownId = "button_down", SFXLiftUpId = "lift_up", SFXLiftDownId = "lift_down";

    public TappableInteractable upButton = null!, downButton = null!;
    public SceneObject upLight = null!, downLight = null!;
    public float timeToMove = 2;
    public Transform lift = null!;
    public Vector3 downPosition, upPosition;

    LiftState state = LiftState.DOWN;
    Routine? ride;

    protected override void OnBegin()
    {
        upButton.Tapped.AddListener(OnUpTap);
        downButton.Tapped.AddListener(OnDownTap);
        upLight.ActiveSelf = true;
    }

    void OnUpTap(SceneObject button) => Press(LiftState.UP, SFXButtonUpId);
    void OnDownTap(SceneObject button) => Press(LiftState.DOWN, SFXButtonDownId);

    void Press(LiftState direction, string sound)
    {
        // The state names the goal from the start of a ride, so without this check a tap the other
        // way would start a second ride, and both would write the lift's position.
        if (ride is { IsRunning: true })
        {
            return;
        }
        Object.Sounds?.Play(sound);
        // Lights the way back: after a tap on up, only the light for down is on.
        upLight.ActiveSelf = direction == LiftState.DOWN;
        downLight.ActiveSelf = direction == LiftState.UP;
        ride = StartRoutine(MoveLift(direction));
    }

    IEnumerator MoveLift(LiftState direction)
    {
        if (direction == state)
        {
            yield break;
        }
        state = direction;
        Object.Sounds?.Play(direction == LiftState.UP ? SFXLiftUpId : SFXLiftDownId);
        // Reads the start from where the lift stands, so the first ride doesn't jump even if it
        // was placed somewhere other than downPosition.
        Vector3 start = lift.Position, end = direction == LiftState.UP ? upPosition : downPosition;
        yield return Utils.DoActionForDuration(timeToMove, share => lift.Position = Vector3.Lerp(start, end, share));
    }
}
