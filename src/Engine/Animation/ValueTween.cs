namespace Engine;

/// <summary>Leads one value to a goal. The way begins where the value is when the tween does.</summary>
sealed class ValueTween<T>(object? target, Func<T> get, Action<T> set, Func<T, T> goal, Func<T, T, float, T> blend, float seconds) : Tween(target)
{
    T start = default!, end = default!;

    public override float Length => seconds;

    protected override void Begin()
    {
        start = get();
        end = goal(start);
    }

    protected override void Set(float time, float way) => set(blend(start, end, way));
}
