namespace Orvane.Debugging;

/// <summary>Drives, waits, turns round and drives back: a routine that reads as it happens.</summary>
public sealed class Pacer : Component
{
    public float Way = 1;

    protected override void OnActivate() => StartRoutine(Pace());

    IEnumerator Pace()
    {
        for (float side = 1; ; side = -side)
        {
            var drive = Transform.MoveTo(Transform.Position + Vector3.UnitX * Way * side, 1.5f).With(Ease.InOutSine);
            yield return Wait.While(() => drive.IsRunning);
            yield return Wait.Seconds(.5f);
            Transform.ScaleTo(Transform.Scale * new Vector3(-1, 1, 1), .3f);
            yield return Wait.Seconds(.5f);
        }
    }
}
