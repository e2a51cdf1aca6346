/*
 * Lets a pair collide only when both are solid, each mask has the other's layer and neither
 * ignores the other.
 */
using Jitter2.Collision;

namespace Engine;

/// <summary>Decides which things bump into each other.</summary>
sealed class CollisionFilter : IBroadPhaseFilter
{
    public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) =>
        a is ColliderShape { Collider: { IsTrigger: false } first }
        && b is ColliderShape { Collider: { IsTrigger: false } second } && Meet(first, second);

    /// <summary>
    /// IgnorePair writes both lists, so one is enough.
    /// </summary>
    public static bool Meet(Collider a, Collider b) => a.Mask.Has(b.Layer) && b.Mask.Has(a.Layer) && a.Ignored?.Contains(b) != true;
}
