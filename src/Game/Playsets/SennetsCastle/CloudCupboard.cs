namespace Orvane.Playset.SennetsCastle;

/// <summary>What lives in a cupboard comes out as far as the door stands open.</summary>
public sealed class CloudCupboard : Component
{
    public DoorContainer door = null!;
    public Transform cloud = null!;

    /// <summary>Where it floats when the door is open, as seen from its place inside.</summary>
    public Vector3 wayOut;

    Vector3 home;

    protected override void OnCreate() => home = cloud.Position;

    protected override void OnTick()
    {
        if (door.CurrentState is DoorContainer.State.Opening or DoorContainer.State.Closing)
        {
            float open = door.CalculateDoorT();
            cloud.Position = home + wayOut * open;
            cloud.Scale = new Vector3(float.Lerp(.45f, 1, open), float.Lerp(.45f, 1, open), 1);
        }
    }
}
