using System.Numerics;

namespace Engine;

/// <summary>Adds a passing offset to a value and takes all of it back, so it can run beside another tween of the same value.</summary>
sealed class OffsetTween(object? target, Action<Vector3> add, Func<float, Vector3> offset, float seconds) : Tween(target)
{
    Vector3 given;

    public override float Length => seconds;

    protected override void Set(float time, float way)
    {
        var now = time >= seconds ? Vector3.Zero : offset(time / seconds);
        add(now - given);
        given = now;
    }
}
