namespace Orvane.Playset.Kavuro;

/// <summary>A fruit on a vine. A press sets it swinging, and it tells when it has knocked hard against another one.</summary>
public sealed class HangingFruit : Component
{
    /// <summary>Squared speed from which a knock is hard.</summary>
    const float HardKnock = 10;

    static int count;

    /// <summary>Stands where the vine is tied, beside the fruit's object.</summary>
    public LineRenderer vine = null!;

    /// <summary>Where the vine meets the fruit.</summary>
    public Vector3 vineTarget;
    public float force = 100;
    public HiddenFruit hiddenFruit = null!;

    /// <summary>Of two that knock together the older one speaks for both.</summary>
    readonly int number = count++;
    int seenPlace = -1;

    /// <summary>Brings the other fruit, and what to call when that is whole again.</summary>
    public event Action<SceneObject, Action>? CollisionEnter;

    public RigidBody rigidBody { get; private set; } = null!;
    public bool IsHandlingCollision { get; set; }

    protected override void OnCreate() => rigidBody = hiddenFruit.Object.GetBelow<RigidBody>()!;

    protected override void OnBegin() => hiddenFruit.TappableInteractable.Pressed.AddListener(OnFruitPressed);

    protected override void OnTick()
    {
        if (seenPlace == Transform.Version)
        {
            return;
        }
        seenPlace = Transform.Version;
        // the body may spin as it likes: a card has to keep its face to the viewer
        hiddenFruit.fruitRenderer.Transform.WorldRotation =
            new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-Transform.Up.X, MathF.Max(Transform.Up.Y, .5f))));
        vine.BendTo(Transform.Position - vine.Transform.Position + Vector3.Transform(vineTarget, Transform.WorldTurn), Transform.Up);
    }

    protected override void OnContactEnter(Contact contact)
    {
        if (!IsHandlingCollision && contact.Object.Get<HangingFruit>() is { IsHandlingCollision: false } other
            && number < other.number && contact.RelativeVelocity.LengthSquared() >= HardKnock)
        {
            IsHandlingCollision = true;
            CollisionEnter?.Invoke(other.Object, HandleCollisionByControllerEnded);
        }
    }

    void HandleCollisionByControllerEnded() => IsHandlingCollision = false;

    void OnFruitPressed(SceneObject fruit, RayHit hit) => rigidBody.PushInto(hit, force);
}
