namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A target on the belt. Whatever bumps into it while it stands upright knocks it down.</summary>
public sealed class ZumbroltTarget : Component, IInteractable
{
    const float animationDuration = .15f, KnockedDegrees = 60;
    const string sfxBoomEffect = "sfx_zumbrolter_boom";

    public Particles BoomEffect = null!;

    readonly EventSlot onKnocked = new();
    Collider ownCollider = null!;

    /// <summary>The belt says it in every step.</summary>
    public ZumbroltTargetState BehaviorState { get; set; }

    /// <summary>It lies.</summary>
    public IEventRegister OnKnocked => onKnocked;

    /// <summary>What the belt moves and turns.</summary>
    public Transform BaseTransform { get; private set; } = null!;

    public bool CanBeHit { get => ownCollider.Enabled; set => ownCollider.Enabled = value; }

    bool IsOnCurve => BehaviorState is ZumbroltTargetState.RotatingRight or ZumbroltTargetState.RotatingLeft;

    public void OnAwake()
    {
        BaseTransform = Object.Parent!.Transform;
        ownCollider = Object.Get<Collider>()!;
    }

    public void ResetRotation() => StartRoutine(StandUp());

    protected override void OnContactEnter(Contact contact)
    {
        if (BaseTransform.Up.Y >= 0 && !IsOnCurve && CanBeHit)
        {
            CanBeHit = false;
            StopRoutines();         // it may still be standing up, and at the end of that could be hit once more
            StartRoutine(FallOver());
        }
    }

    IEnumerator FallOver()
    {
        BoomEffect.Play();
        Object.Sounds?.Play(sfxBoomEffect);
        yield return TurnTo(Angles.ToTurn(new Vector3(KnockedDegrees, 0, 0)));
        yield return Wait.EndOfFrame;
        onKnocked.Trigger();
    }

    IEnumerator StandUp()
    {
        yield return Wait.While(() => IsOnCurve);
        yield return TurnTo(Quaternion.Identity);
        yield return Wait.EndOfFrame;
        CanBeHit = true;
    }

    IEnumerator TurnTo(Quaternion to)
    {
        var from = Transform.Turn;
        return Utils.DoActionForDuration(animationDuration, share => Transform.Turn = Quaternion.Slerp(from, to, share));
    }
}
