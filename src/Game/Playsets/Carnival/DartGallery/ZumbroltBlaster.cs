namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>A turret that is aimed by the lever at its back, and lets a dart go with the finger.</summary>
public sealed class ZumbroltBlaster : PlaneTouchDrag
{
    const float touchPlaneOffset = -.6f;
    const string sfxTurret = "sfx_cv_zumbrolter_turret_01";

    public ZumbroltDart dartTemplate = null!;

    /// <summary>Where a dart begins, seen from the barrel.</summary>
    public Vector3 dartGunOffset;
    public float dartForce = 10;
    public Renderer lightsRenderer = null!;

    /// <summary>The lamps flash with a shot, and lose so much of their light in a second.</summary>
    public float lightFadeSpeed = 2;
    public Transform gunTransform = null!;

    /// <summary>Degrees: x is the barrel's, down when positive, y the turret's.</summary>
    public Vector2 currentRotation, maxAngle;

    /// <summary>Its square is the number of degrees for an inch of the finger's way.</summary>
    public float turnSpeed = 1;

    Transform baseTransform = null!;
    Plane touchPlane;
    float lightAmount;
    ITappableInteractableHighlight? tappableInteractable;

    protected override Plane TouchPlane => touchPlane;

    public override void OnAwake()
    {
        base.OnAwake();
        baseTransform = Transform;
        touchPlane = new Plane(0, 0, -1, MathF.Abs(baseTransform.WorldPosition.Z) + touchPlaneOffset);
        tappableInteractable = Object.GetBelow<ITappableInteractableHighlight>(inactive: true);
    }

    protected override void StartDrag(Vector3 initialTouchPosition) => tappableInteractable?.OnTapped();

    protected override void UpdateDrag(TouchInfo touchInfo, Vector3 lastWorldPosition, Vector3 currentWorldPosition)
    {
        var way = turnSpeed * turnSpeed * touchInfo.deltaPosition / App.Screen.Dpi;
        currentRotation = Vector2.Clamp(currentRotation + new Vector2(way.Y, -way.X), -maxAngle, maxAngle);
    }

    protected override void EndDrag()
    {
        lightAmount = 1;
        Object.Sounds?.Play(sfxTurret);
        var dart = dartTemplate.GetPooledInstance<ZumbroltDart>();
        var turn = gunTransform.WorldTurn;
        dart.Transform.WorldPosition = gunTransform.WorldPosition + Vector3.Transform(dartGunOffset, turn);
        dart.Transform.WorldTurn = turn * Angles.ToTurn(new Vector3(90, 0, 0));
        dart.Object.Get<RigidBody>()!.AddForce(gunTransform.Forward * dartForce);
        dart.TempDestroy();
    }

    protected override void OnTick()
    {
        baseTransform.Rotation = new Vector3(0, currentRotation.Y, 0);
        gunTransform.Rotation = new Vector3(currentRotation.X, 0, 0);
        lightsRenderer.Overrides.Set("_LightPhase", lightAmount);
        lightAmount = MathF.Max(lightAmount - lightFadeSpeed * App.Clock.Delta, 0);
    }
}
