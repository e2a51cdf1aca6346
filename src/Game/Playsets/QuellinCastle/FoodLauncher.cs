namespace Orvane.Playset.QuellinCastle;

/// <summary>One side of the table: throws its piece of food in a high arc at whoever sits opposite.</summary>
public sealed class FoodLauncher : Component
{
    public enum State { Idle, Launching, Recover }

    internal readonly record struct LaunchData(Vector3 launchVelocity, float timeToTarget);

    const float MinHeight = 1.15f, MaxHeight = 1.75f, SpinPerStep = 20, RecoverSeconds = .8f, PatienceSeconds = 1;

    /// <summary>Aims at the chest: one up, and lower where somebody ends before that.</summary>
    const float AimHeight = 1, ChestShare = .6f;

    public ThrowableFood throwableFood = null!;

    /// <summary>How far the last throw rose above its start.</summary>
    public float height = MinHeight;
    public float gravity = -18;
    public State state;

    Vector3 targetPosition, objectPosition, originalPosition;
    Transform? target;
    Transform objectTransform = null!;
    Routine? flight;

    public void SetTarget(Transform target)
    {
        this.target = target;
        Aim();
    }

    public void Launch()
    {
        state = State.Launching;
        objectPosition = objectTransform.WorldPosition;
        Aim();
        App.Physics.Gravity = new Vector3(0, gravity, 0);
        throwableFood.EnableInteraction();
        var throwing = CalculateLaunchData();
        throwableFood.FruitRigidbody.Velocity = throwing.launchVelocity;
        throwableFood.FruitRigidbody.AddForce(new Vector3(10, 10, 0), ForceKind.Acceleration);
        throwableFood.PlayLaunchSFX();
        Await(Miss(throwing.timeToTarget + PatienceSeconds));
    }

    /// <summary>The piece lies before its thrower again, unseen, and whatever it was about is over.</summary>
    public void Rest()
    {
        StopRoutine(flight);
        state = State.Idle;
        throwableFood.HideFruit();
        ResetThrowableTransformAndRotation();
    }

    public void ResetThrowableTransformAndRotation()
    {
        throwableFood.DisableInteraction();
        (throwableFood.Transform.WorldPosition, throwableFood.Transform.WorldTurn) = (originalPosition, Quaternion.Identity);
        throwableFood.ResetPositionAndRotation();
    }

    /// <summary>The arc through a peak above the start. A target higher than the peak would have none: then the peak rises to it.</summary>
    internal LaunchData CalculateLaunchData()
    {
        var way = targetPosition - objectPosition;
        height = MathF.Max(float.Lerp(MinHeight, MaxHeight, App.Random.NextSingle()), way.Y);
        float time = MathF.Sqrt(-2 * height / gravity) + MathF.Sqrt(2 * (way.Y - height) / gravity);
        return new LaunchData(new Vector3(way.X / time, MathF.Sqrt(-2 * gravity * height), way.Z / time), time);
    }

    protected override void OnBegin()
    {
        throwableFood.CollidedWithSticker += OnFoodCollisionWithSticker;
        objectTransform = throwableFood.fruitObject.Transform;
        originalPosition = Transform.WorldPosition;
    }

    protected override void OnTick()
    {
        if (state == State.Launching)
        {
            objectTransform.Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(SpinPerStep)) * objectTransform.Turn;
        }
    }

    void Aim()
    {
        if (target is { Object.IsAlive: true })
        {
            float up = target.Object.Get<StickerController>() is { } sticker ? MathF.Min(AimHeight, sticker.GetHeight() * ChestShare) : AimHeight;
            targetPosition = target.WorldPosition + new Vector3(0, up, 0);
        }
    }

    void OnFoodCollisionWithSticker() => Await(Recover());

    void Await(IEnumerator steps)
    {
        StopRoutine(flight);
        flight = StartRoutine(steps);
    }

    IEnumerator Recover()
    {
        yield return Wait.Seconds(RecoverSeconds);
        state = State.Recover;
        ResetThrowableTransformAndRotation();
    }

    /// <summary>What hits nobody is taken back, or the fight would wait for it for ever.</summary>
    IEnumerator Miss(float seconds)
    {
        yield return Wait.Seconds(seconds);
        throwableFood.HideFruit();
        throwableFood.DisableInteraction();
        yield return Recover();
    }
}
