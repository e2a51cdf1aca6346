namespace Orvane.Playset.KetterbyTower;

/// <summary>A seat with a fan that never rests.</summary>
public sealed class AirConditioner : DefaultSlotInteractable
{
    /// <summary>Degrees in each step.</summary>
    const float Step = 3;

    /// <summary>It turns about its own y.</summary>
    public SceneObject fan = null!;

    protected override void OnBegin() => Turn(App.Random.NextSingle() * 180);
    protected override void OnTick() => Turn(Step);

    void Turn(float degrees) =>
        fan.Transform.Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees)) * fan.Transform.Turn;
}
