using static Orvane.Playset.LayerMaskIds;

namespace Orvane.Playset;

/// <summary>A carried prop stays in front of all that would hide any of it. Let go over a sticker, it rides on that one.</summary>
public sealed class PropTouchController(StickerController prop) : StickerTouchController(prop)
{
    const int MostPasses = 20;
    const float SameDepth = .001f, Down = .05f;

    /// <summary>How far down it looks for a sticker when it is let go in the air, and in what steps: shares of the way to the finger.</summary>
    const float FarthestDown = 1.5f, StepDown = .1f;

    /// <summary>So deep it sits on whom it comes down to: it would balance on the tip of an ear.</summary>
    const float Sunk = .15f;

    /// <summary>Cards are drawn by their depth: a rider must be a little nearer than its carrier.</summary>
    const float BeforeCarrier = .02f;

    /// <summary>The sticker that the prop lies against.</summary>
    StickerController? lastHitSticker;
    Vector3 lastHitPlace;

    protected override int CollisionLayerMask => PlacementSearch.GroundMask | (int)LayerMaskIds.LayerMask.STICKER;

    protected override Vector3? FindPosition(Camera camera, Vector2 foot)
    {
        if (!Meet(camera, foot, out var first))
        {
            return null;
        }
        var ray = camera.ScreenRay(foot);
        var point = first.Point;
        var front = FrontHit(camera, point);
        for (int pass = 1; pass < MostPasses && front is { } hiding && hiding.Point.Z < point.Z - SameDepth; pass++)
        {
            point = ray.At((hiding.Point.Z - ray.Origin.Z) / ray.Direction.Z);
            front = FrontHit(camera, point);
        }
        lastHitSticker = front is { } touched && touched.Point.Z < point.Z + SameDepth ? touched.Object.Get<StickerController>() : null;
        lastHitPlace = lastHitSticker?.Transform.WorldPosition ?? default;
        return lastHitSticker == null ? point : point with { Z = point.Z - BeforeCarrier };
    }

    /// <summary>A hat that touches its wearer isn't for the seats below.</summary>
    protected override bool HasFloor(Camera camera, Vector2 foot) => lastHitSticker != null || base.HasFloor(camera, foot);

    protected override void DragEndTouch()
    {
        if (!isDragging && Sticker.Carrier != null)
        {
            return;     // a tap leaves the hat on
        }
        if (isDragging && Camera.Main is { } camera)
        {
            if (lastHitSticker is { } wearer && (wearer.Transform.WorldPosition != lastHitPlace || !wearer.MeshColliderEnabled))
            {
                FindPosition(camera, FootOn(camera));       // it has driven off or was shut in while the finger rested
            }
            if (!Sticker.TransformController.CurrentGroundPositionIsValid)
            {
                ComeDown(camera);
            }
        }
        if (isDragging && lastHitSticker is { IsAlive: true } carrier)
        {
            Sticker.TransformController.SetScaleCorrectParent(carrier.Object);
            ComeOntoCard(carrier);
            Sticker.SavePlace();
            SystemSFX.Sticker_Prop_Place.Play();
            return;
        }
        if (!isDragging || !Sticker.TransformController.ComeInSight())      // it was drawn before the thing behind which it would stand
        {
            base.DragEndTouch();
        }
    }

    /// <summary>Children point at the head, and the hat hangs above the finger: it comes down onto whom it meets there.</summary>
    void ComeDown(Camera camera)
    {
        var foot = FootOn(camera);
        var way = foot - AboveFinger(camera, foot);
        for (float share = StepDown; share <= FarthestDown && lastHitSticker == null; share += StepDown)
        {
            if (FindPosition(camera, foot + way * share) is { } place && lastHitSticker != null)
            {
                Sticker.Transform.WorldPosition = place with { Y = place.Y - Sunk };
            }
        }
    }

    Vector2 FootOn(Camera camera) => camera.WorldToScreen(Sticker.Transform.WorldPosition).AsVector2();

    /// <summary>
    /// It was carried before an unseen wall, and goes back to its carrier the way the child looks. And a seat draws its guest smaller than the body
    /// that rays meet: let go on the unseen rest above the head, a hat comes down onto it.
    /// </summary>
    void ComeOntoCard(StickerController carrier)
    {
        var foot = Sticker.Transform.WorldPosition;
        float depth = carrier.Transform.WorldPosition.Z - BeforeCarrier;
        if (foot.Z < depth - SameDepth && Camera.Main is { } camera)
        {
            var eye = camera.Transform.WorldPosition;
            Sticker.Transform.WorldPosition = Vector3.Lerp(eye, foot, (depth - eye.Z) / (foot.Z - eye.Z));
        }
        Sticker.Transform.Position = Sticker.Transform.Position with { Z = -BeforeCarrier };        // also on one who has just turned his back
        var scale = carrier.TransformController.CardScale;
        if (scale == Vector3.One)
        {
            return;
        }
        var place = Sticker.Transform.Position;
        var onCard = place / scale;
        while (onCard.Y > 0 && !carrier.IsMetAt(onCard))
        {
            onCard.Y -= Down;
        }
        Sticker.Transform.Position = (onCard.Y > 0 ? onCard : place) * scale;
    }

    /// <summary>While it is carried, neither it nor what rides on it may meet its own rays.</summary>
    protected override void SetDraggingSticker(bool isDragging)
    {
        base.SetDraggingSticker(isDragging);
        lastHitSticker = null;
        SetChildLayers(Sticker.Object, (int)(isDragging ? LayerMaskID.DEFAULT : LayerMaskID.STICKER));
        if (isDragging)
        {
            Sticker.TransformController.RemoveScaleCorrectParent();
        }
    }

    /// <summary>
    /// Unseen walls end the floor, and many seats stand in them or behind them. To the eye whoever sits there is before the wall.
    /// That of an add-on room hides the playset, and all who sit there.
    /// </summary>
    bool Meet(Camera camera, Vector2 pixel, out RayHit hit)
    {
        if (!Cast(camera, pixel, CollisionLayerMask, out hit))
        {
            return false;
        }
        if (hit.Collider.Layer == (int)LayerMaskID.COLLIDES_WITH_STICKER
            && Cast(camera, pixel, (int)LayerMaskIds.LayerMask.STICKER, out var guest)
            && guest.Object.Get<StickerController>() is { } wearer && wearer.Room == Sticker.Room && IsSeated(wearer))
        {
            hit = guest with { Point = hit.Point with { Z = hit.Point.Z - SameDepth / 2 } };
        }
        return true;
    }

    static bool IsSeated(StickerController sticker) =>
        sticker.InteractableController.IsInInteractable || (sticker.Carrier is { } carrier && IsSeated(carrier));

    static void SetChildLayers(SceneObject parent, int layerID)
    {
        if (parent.Layer != (int)LayerMaskID.HIDDEN_EFFECTS)        // a pool's rings round its foot: only the water shows them
        {
            parent.Layer = layerID;
        }
        foreach (var child in parent.Children)
        {
            SetChildLayers(child, layerID);
        }
    }

    /// <summary>The foremost thing that is seen through the prop's card with its foot at a place.</summary>
    RayHit? FrontHit(Camera camera, Vector3 foot)
    {
        RayHit? front = null;
        foreach (var pixel in Sticker.RaycastData.GetRaysPositionsBasedOnBottomCenter(foot))
        {
            if (Meet(camera, pixel, out var hit) && (front is not { } best || hit.Point.Z < best.Point.Z))
            {
                front = hit;
            }
        }
        return front;
    }
}
