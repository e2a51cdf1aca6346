namespace Orvane.Playset.Glimmerholt;

/// <summary>Comes by in the distance from time to time, and always from the same side.</summary>
public sealed class Passerby : Component
{
    /// <summary>From where it is placed to where it is out of sight.</summary>
    public Vector3 way;

    /// <summary>Seconds for the way, and until it comes again.</summary>
    public float duration = 30, pause = 12;

    Vector3 start;
    float time;

    protected override void OnCreate() => start = Transform.Position;

    protected override void OnTick()
    {
        time = (time + App.Clock.Delta) % (duration + pause);
        if (Sway.IsTurn)
        {
            Transform.Position = start + way * MathF.Min(time / duration, 1);
        }
    }
}
