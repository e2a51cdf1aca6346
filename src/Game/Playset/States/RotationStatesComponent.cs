namespace Orvane.Playset;

/// <summary>A prop that each tap turns to its next state; after the last comes the first.</summary>
public sealed class RotationStatesComponent : Component
{
    /// <summary>Its own object when there is none.</summary>
    public Transform? target;
    public RotationState[] states = [];
    public float transitionDuration = 1;
    public int currentStateIndex;
    public TappableInteractable[] triggers = [];

    Routine? turning;

    public void NextState() => ChangeState((currentStateIndex + 1) % states.Length);

    /// <summary>Does nothing while it turns.</summary>
    public void ChangeState(int stateIndex)
    {
        if (turning is { IsRunning: true } || stateIndex == currentStateIndex)
        {
            return;
        }
        turning = StartRoutine(Turn(Angles.ToTurn(states[currentStateIndex].eulerAngles), Angles.ToTurn(states[stateIndex].eulerAngles)));
        foreach (var triggerable in states[stateIndex].triggerables)
        {
            triggerable.Trigger();
        }
        currentStateIndex = stateIndex;
    }

    protected override void OnCreate()
    {
        target ??= Transform;
        triggers.AddTapListener(NextState);
    }

    /// <summary>It may have been put away in the middle of a turn.</summary>
    protected override void OnActivate() => target!.Rotation = states[currentStateIndex].eulerAngles;

    IEnumerator Turn(Quaternion from, Quaternion to) =>
        Utils.DoActionForDuration(transitionDuration, share => target!.Turn = Quaternion.Lerp(from, to, share));
}
