using static Orvane.Playset.LayerMaskIds.LayerMask;

namespace Orvane.Playset;

/// <summary>Where a sticker can be: on the ground, and not inside the scenery.</summary>
static class PlacementSearch
{
    public const float RayLength = 200;
    public const int GroundMask = (int)(COLLIDES_WITH_STICKER | PLACEMENT_MESH);

    const int SceneryMask = (int)(COLLIDES_WITH_STICKER | COLLIDES_WITH_STICKER_BUT_NOT_TOUCH);
    const float GroundTolerance = .05f, FanWidth = .25f, PushStep = .25f, PushTolerance = .01f;
    const float FrontStep = .5f, Most = .6f, GapBefore = .1f, Skin = .001f, SameFloor = .1f;
    const int FanRays = 20, PushPasses = 20, PassesThatLookBack = 5, FrontSteps = 20, MostThingsBefore = 3;

    /// <summary>The ground straight below a point, unless scenery lies between.</summary>
    public static Vector3? GroundBelow(Vector3 point) => Ground(new Ray(point, -Vector3.UnitY), GroundMask);

    /// <summary>The ground that a foot stands on or has sunk into by up to half the sticker's height. What it hangs under is none.</summary>
    public static Vector3? GroundAt(Vector3 foot, float halfHeight) =>
        Meet(new Ray(foot + new Vector3(0, halfHeight, 0), -Vector3.UnitY), GroundMask) is { } ground && foot.Y - ground.Point.Y < GroundTolerance
        && foot.Y > ground.Collider.Bounds.Min.Y - GroundTolerance ? ground.Point : null;

    /// <summary>The nearest ground straight below or on a narrow cone round that line.</summary>
    public static Vector3? NearestGround(Vector3 from)
    {
        from.Y += Skin;     // the foot of one that stands there may be a hair's breadth in it
        var nearest = Ground(new Ray(from, -Vector3.UnitY), GroundMask | SceneryMask);
        for (int i = 0; i < FanRays; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * i / FanRays);
            var direction = Vector3.Normalize(new Vector3(-FanWidth * sine, -1, -FanWidth * cosine));
            if (Ground(new Ray(from, direction), GroundMask | SceneryMask) is { } point
                && (nearest is not { } best || Vector3.DistanceSquared(from, point) < Vector3.DistanceSquared(from, best)))
            {
                nearest = point;
            }
        }
        return nearest;
    }

    /// <summary>For who hangs over a nook of the scenery: the ground below the first place towards the eye that has any.</summary>
    public static Vector3? GroundBefore(Vector3 from, Vector3 eye)
    {
        if (eye == from || !App.Current.Physics.Raycast(new Ray(from, -Vector3.UnitY), RayLength, SceneryMask, out _))
        {
            return null;
        }
        var step = Vector3.Normalize(eye - from) * FrontStep;
        return Enumerable.Range(1, FrontSteps).Select(i => GroundBelow(from + step * i)).FirstOrDefault(ground => ground != null);
    }

    /// <summary>
    /// What would land out of sight or reach behind a thing lands before it: the child would take it for lost.
    /// That goes for the view as it is, and for the one in which the child looks for what has fallen out of it.
    /// </summary>
    public static Vector3 InSight(StickerController sticker, Vector3 foot)
    {
        if (Camera.Main is not { } camera)
        {
            return foot;
        }
        Vector3 eye = camera.Transform.WorldPosition, ahead = camera.Transform.Forward;
        bool isInView = App.Current.Screen.SafeArea.Contains(camera.WorldToScreen(foot).AsVector2());
        if (isInView)
        {
            foot = InSight(sticker, foot, eye, eye);
        }
        if (camera.Object.GetAbove<CameraBounds>() is { } bounds)
        {
            var before = bounds.Transform.ToLocal(foot - ahead * Vector3.Dot(foot - eye, ahead));
            var later = bounds.Transform.ToWorld(bounds.GetClosestInternalPosition(before));
            foot = InSight(sticker, foot, later, isInView ? eye : later);
        }
        return foot;
    }

    /// <summary>
    /// For scenery that wasn't there when they were put down: whoever is gone behind it stands before it today, unless that leads out of a room.
    /// The saved place is good again when it has left.
    /// </summary>
    public static void KeepInSight(ICollection<Collider> scenery)
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }
        foreach (var sticker in App.Current.Scenes.FindAll<StickerController>())
        {
            Vector3 foot = sticker.Transform.WorldPosition, eye = foot - camera.Transform.Forward * RayLength;
            if (sticker is { Carrier: null, Room: null, InteractableController.IsInInteractable: false, TouchController.IsHeld: false }
                && ThingBefore(sticker, foot, eye) is { } thing && scenery.Contains(thing.Collider)
                && InSight(sticker, foot, eye, eye) is var seen && MathF.Abs(seen.Y - foot.Y) < SameFloor)
            {
                sticker.TransformController.StandAt(seen);
            }
        }
    }

    /// <summary>
    /// Moves the sticker to the target and, while it would stand in scenery, along the line to the eye: on the screen it stays where it is.
    /// The search closes in from both ends, a quarter of the way each time.
    /// </summary>
    public static void PushOut(StickerController sticker, Vector3 target, Vector3 eye)
    {
        Vector3 colliding = target, free = eye, point = target;
        for (int pass = 0; pass < PushPasses; pass++)
        {
            bool collides = CollidesAt(point);
            if (!collides && pass == 0)
            {
                return;
            }
            if (collides && pass < PassesThatLookBack && Vector3.Lerp(point, colliding, PushStep) is var behind && !CollidesAt(behind))
            {
                free = point = behind;
                continue;
            }
            if (collides && point.Z < colliding.Z)
            {
                colliding = point;
            }
            else if (!collides && point.Z > free.Z)
            {
                free = point;
            }
            if (Vector3.Distance(colliding, free) <= PushTolerance)
            {
                return;
            }
            point = collides ? Vector3.Lerp(colliding, free, PushStep) : Vector3.Lerp(free, colliding, PushStep);
        }
        sticker.Transform.WorldPosition = point;

        bool CollidesAt(Vector3 place)
        {
            sticker.Transform.WorldPosition = place;
            return sticker.IsCollidingWithLayer(SceneryMask);
        }
    }

    /// <summary>As the other, for one place of the eye.</summary>
    /// <param name="way">Towards this it comes forward. Whoever is in view must stay in it.</param>
    static Vector3 InSight(StickerController sticker, Vector3 foot, Vector3 eye, Vector3 way)
    {
        for (int things = 0; things < MostThingsBefore; things++)
        {
            if (ThingBefore(sticker, foot, eye) is not { } thing
                || GroundBelow(Vector3.Lerp(MiddleOf(sticker, foot), way, (thing.Point.Z - GapBefore - foot.Z) / (way.Z - foot.Z))) is not { } ground)
            {
                break;
            }
            foot = ground;
        }
        return foot;
    }

    /// <summary>What hides most of a sticker that stands at a place.</summary>
    static RayHit? ThingBefore(StickerController sticker, Vector3 foot, Vector3 eye)
    {
        if (ThingBefore(MiddleOf(sticker, foot), eye) is not { } thing)
        {
            return null;
        }
        var card = sticker.RaycastData.GetPlaces(foot);
        return card.Count(place => ThingBefore(place, eye) != null) > Most * card.Count ? thing : null;
    }

    /// <summary>Where a card covers a place, or a box that fingers meet first. A slot's box does neither: the chair stands behind its seat.</summary>
    static RayHit? ThingBefore(Vector3 place, Vector3 eye)
    {
        var way = Vector3.Normalize(place - eye);
        while (App.Current.Physics.Raycast(new Ray(eye, way), Vector3.Distance(place, eye), (int)INTERACTABLE, out var hit))
        {
            if (hit.Collider is MeshCollider || hit.Object.Get<IOrvaneRaycastTarget>()?.IsLastResort(hit.Collider) == false)
            {
                return hit;
            }
            eye = hit.Point + way * Skin;
        }
        return null;
    }

    static Vector3 MiddleOf(StickerController sticker, Vector3 foot) => foot + new Vector3(0, sticker.TransformController.halfHeight, 0);

    static Vector3? Ground(Ray ray, int mask) => Meet(ray, mask)?.Point;

    static RayHit? Meet(Ray ray, int mask) => App.Current.Physics.Raycast(ray, RayLength, mask, out var hit)
        && hit.Collider.Layer == (int)LayerMaskIds.LayerMaskID.PLACEMENT_MESH ? hit : null;
}
