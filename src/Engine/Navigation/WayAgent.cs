using System.Numerics;

namespace Engine;

/// <summary>
/// Walks along a <see cref="WayNet"/> to where it is sent. A card that it carries can look the way it goes with <see cref="FacesViewer"/>.
/// </summary>
public sealed class WayAgent : Component
{
    readonly List<Vector3> steps = [];
    Vector3 destination;

    public WayNet? Net { get; set; }

    /// <summary>Units a second.</summary>
    public float Speed { get; set; } = 2;

    /// <summary>Its z looks the way it goes.</summary>
    public bool Turns { get; set; } = true;

    /// <summary>A point of the world. <see cref="HasPath"/> answers at once.</summary>
    public Vector3 Destination
    {
        get => destination;
        set
        {
            destination = value;
            if (Net is not { IsAlive: true } net || Vector3.Distance(value, Transform.WorldPosition) < 1e-3f
                || !net.Find(Transform.WorldPosition, value, steps))
            {
                steps.Clear();
            }
        }
    }

    /// <summary>It is on its way. False when it has arrived or nothing leads there.</summary>
    public bool HasPath => steps.Count > 0;

    public void Stop() => steps.Clear();

    protected internal override void OnTick()
    {
        float left = Speed * App.Clock.Delta;
        while (HasPath && left > 0)
        {
            var way = steps[0] - Transform.WorldPosition;
            float length = way.Length();
            if (Turns && length > 1e-3f)
            {
                Transform.LookAt(steps[0]);
            }
            Transform.WorldPosition = length <= left ? steps[0] : Transform.WorldPosition + way / length * left;
            left -= length;
            if (left >= 0)
            {
                steps.RemoveAt(0);
            }
        }
    }
}
