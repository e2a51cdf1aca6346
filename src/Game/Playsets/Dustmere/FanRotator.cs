namespace Orvane.Playset.Dustmere;

/// <summary>A fan that never stops.</summary>
public sealed class FanRotator : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 10;

    protected override void OnTick() => Transform.Rotation += Vector3.UnitZ * rotationSpeed * App.Clock.Delta;
}
