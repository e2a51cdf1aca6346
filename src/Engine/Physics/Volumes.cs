/*
 * Finds which colliders lie in each trigger collider and reports only what has changed since the
 * last step. Step refills the list of pairs from overlap queries, Compare sets it against the
 * pairs of the step before, and Tell passes entries and exits on to the components' hooks. The
 * pairs in inside are what carries over from one step to the next.
 */
namespace Engine;

/// <summary>Knows what lies in each volume, and tells both sides when that changes.</summary>
sealed class Volumes(Overlaps overlaps)
{
    readonly List<(Collider Volume, Collider Other)> inside = [], before = [];
    readonly List<(Collider Volume, Collider Other, bool Entered)> news = [];

    public void Step(List<Collider> colliders)
    {
        before.AddRange(inside);
        inside.Clear();
        foreach (var collider in colliders)
        {
            if (collider is { IsTrigger: true, Shape: { } shape })
            {
                foreach (var proxy in overlaps.Near(shape.WorldBoundingBox))
                {
                    var other = (ColliderShape)proxy;
                    if (CollisionFilter.Meet(collider, other.Collider) && !IsSameThing(collider, other.Collider) && overlaps.Touch(shape, other))
                    {
                        inside.Add((collider, other.Collider));
                    }
                }
            }
        }
        Compare();
        before.Clear();         // the next step may be in another scene, and this one would stay in memory until then
        // Hooks run only now, with the search and the comparison done, so one that adds or removes
        // colliders can't upset the loop over them.
        foreach (var (volume, other, entered) in news)
        {
            Tell(volume, other, entered);
            if (!other.IsTrigger)           // another volume finds out by itself
            {
                Tell(other, volume, entered);
            }
        }
        news.Clear();
    }

    void Compare()
    {
        // A pair also ends when its volume is missing from the given colliders or has lost its
        // shape, as no search adds it again.
        foreach (var (volume, other) in before)
        {
            if (!inside.Contains((volume, other)))
            {
                news.Add((volume, other, false));
            }
        }
        foreach (var (volume, other) in inside)
        {
            if (!before.Contains((volume, other)))
            {
                news.Add((volume, other, true));
            }
        }
    }

    /// <summary>
    /// Without the null test, two colliders that both have no body would count as one thing.
    /// </summary>
    static bool IsSameThing(Collider a, Collider b) => a.Object == b.Object || a.Body != null && a.Body == b.Body;

    static void Tell(Collider to, Collider about, bool entered)
    {
        if (entered)
        {
            to.Tell(nameof(Component.OnVolumeEnter), static (component, other) => component.OnVolumeEnter(other), about);
        }
        else
        {
            to.Tell(nameof(Component.OnVolumeExit), static (component, other) => component.OnVolumeExit(other), about);
        }
    }
}
