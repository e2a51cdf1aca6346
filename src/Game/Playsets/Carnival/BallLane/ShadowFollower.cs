namespace Orvane.Playset.CubbyhillCarnival.JibberBall;

/// <summary>Stays beside a thing without turning or falling with it: its shadow, or a guest on its back.</summary>
public sealed class ShadowFollower : Component
{
    public Transform target = null!;
    public Vector3 offset;

    public void SetActive(bool on)
    {
        Follow();
        Object.ActiveSelf = on;
    }

    protected override void OnTick() => Follow();

    void Follow() => Transform.WorldPosition = target.WorldPosition + offset;
}
