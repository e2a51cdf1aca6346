namespace Orvane.Playset;

/// <summary>
/// Owns where a sticker stands and how large it is drawn. Fingers, slots and props only say what they add;
/// the sum is written once a step, and only the parts that changed.
/// </summary>
public sealed class StickerTransformController
{
    /// <summary>Units a second at which a dropped sticker slides.</summary>
    const float baseLerpSpeed = 12;

    /// <summary>Stickers that slide to one point end up to this far apart in depth, so that their order is never in doubt.</summary>
    const float DepthSpread = .01f;
    const int MostFalls = 3;

    /// <summary>Who is gone in a closed chest has to come out with the hat.</summary>
    const float LeastCardScale = .01f;

    readonly StickerController sticker;
    readonly Transform baseTransform, rendererTransform;
    readonly StickerWobble wobble;
    readonly Vector3 baseRotation;
    readonly Vector2 rendererScale;
    readonly float halfHeightAtSizeOne;

    /// <summary>The size of what it hangs on, when it was hung there: what that one does later is no concern of the sticker's.</summary>
    Vector3 parentScale = Vector3.One;
    Vector3 basePosition, interactableOffset, interactableRotation, sourcePos, targetPos;
    Vector2 interactableScale = Vector2.One, cardScale = Vector2.One;
    float lerpT, lerpSpeed;
    int fallsLeft;
    bool scaleIsDirty, positionIsDirty, rotationIsDirty;

    /// <summary>It has never stood on the ground.</summary>
    bool isLastValidPositionDirty = true;

    public StickerTransformController(StickerController sticker)
    {
        (this.sticker, baseTransform, rendererTransform) = (sticker, sticker.Transform, sticker.MeshRenderer.Transform);
        LastValidGroundPosition = basePosition = baseTransform.WorldPosition;
        (baseRotation, rendererScale) = (baseTransform.WorldRotation, rendererTransform.Scale.AsVector2());
        halfHeightAtSizeOne = sticker.GetHeight() / 2 / baseTransform.WorldScale.Y;
        wobble = new StickerWobble(new Vector2(sticker.GetWidth(), sticker.GetHeight()), App.Current.Random);
    }

    public bool Breathing { get; set; } = true;

    /// <summary>How large its card is drawn against the sticker itself, wobbles aside. Places on it are kept as on one of full size.</summary>
    public Vector3 CardScale => new(cardScale, 1);

    /// <summary>It slides to the ground, and no finger can move it.</summary>
    public bool Lerping { get; private set; }
    public bool CurrentGroundPositionIsValid { get; private set; }

    /// <summary>In a slot: it goes where it is told, whatever stands there.</summary>
    public bool IsUsingExactPositioning { get; set; }
    public Vector3 LastValidGroundPosition { get; set; }

    /// <summary>As large as it is now, whichever way it lies.</summary>
    public float halfHeight => halfHeightAtSizeOne * baseTransform.WorldScale.Y;

    public void SetPosition(Vector3 targetPos) => (basePosition, positionIsDirty) = (targetPos, true);
    public void SetInteractableOffset(Vector3 offset) => (interactableOffset, positionIsDirty) = (offset, true);

    /// <summary>Degrees in the world.</summary>
    public void SetInteractableRotation(Vector3 rotation) => (interactableRotation, rotationIsDirty) = (rotation, true);

    /// <summary>Of the drawn card only; z doesn't count.</summary>
    public void SetInteractableScale(Vector3 scale) => (interactableScale, scaleIsDirty) = (scale.AsVector2(), true);

    public void Wobble() => wobble.StartBig();
    public void WobbleSubtle() => wobble.StartSmall();

    /// <summary>How much a big wobble adds to the scale at most.</summary>
    public Vector3 GetMaxScaleOffset() => new(wobble.bigWobbleMagnitude.X, -wobble.bigWobbleMagnitude.Y, 0);
    public Vector3 GetMinScaleOffset() => -GetMaxScaleOffset();

    public void Update()
    {
        var clock = App.Current.Clock;
        bool landed = Lerping && Slide(clock.Delta);
        if (Breathing && Sway.IsTurnOf(baseTransform))
        {
            wobble.UpdateBreathing(Sway.Delta);
            scaleIsDirty = true;
        }
        if (wobble.wobbling)
        {
            wobble.Wobble(clock.Delta);
            scaleIsDirty = true;
        }
        UpdateTransform();
        if (landed)
        {
            CheckAndSetLastValidGroundPosition();
            if (!CurrentGroundPositionIsValid && fallsLeft > 0 && PlacementSearch.NearestGround(baseTransform.WorldPosition) is { } ground)
            {
                Fall(ground, fallsLeft - 1);        // a wall has pushed it off the floor on the way
                return;
            }
            WobbleSubtle();
            sticker.SavePlace();
            SystemSFX.Sticker_Land.Play();
        }
    }

    public void UpdateTransform()
    {
        if (scaleIsDirty)
        {
            WriteScale();
        }
        if (positionIsDirty)
        {
            WritePosition(basePosition + interactableOffset);
        }
        if (rotationIsDirty)
        {
            baseTransform.WorldRotation = baseRotation + interactableRotation;
        }
        scaleIsDirty = positionIsDirty = rotationIsDirty = false;
    }

    /// <summary>
    /// Hangs it on a slot or a carrier, or on nothing. It keeps its place, and its size against that of its carrier's card.
    /// </summary>
    public void SetScaleCorrectParent(SceneObject? newParent)
    {
        var size = baseTransform.Scale * parentScale;
        sticker.Object.SetParent(newParent);
        sticker.HasGrip = sticker.Carrier == null;
        parentScale = newParent?.Transform.WorldScale ?? Vector3.One;
        for (var carrier = sticker.Carrier; carrier != null; carrier = carrier.Carrier)
        {
            parentScale /= carrier.TransformController.CardScale;       // a hat on a hat is as small as that one
            baseTransform.Turn = Quaternion.Identity;       // flat on its card, which may be whirling
        }
        baseTransform.Scale = Vector3.CopySign(size / parentScale, baseTransform.Scale);
        scaleIsDirty = true;
        if (newParent == null)
        {
            rotationIsDirty = true;
            sticker.FlipController.CatchUp();
        }
    }

    /// <summary>Takes a prop off what it rides on.</summary>
    public void RemoveScaleCorrectParent()
    {
        if (sticker.Carrier != null)
        {
            SystemSFX.Sticker_Prop_Remove.Play();
            SetScaleCorrectParent(null);
        }
    }

    /// <summary>Looks whether it stands on the ground where it is now, and remembers that place.</summary>
    public void CheckAndSetLastValidGroundPosition()
    {
        var ground = PlacementSearch.GroundAt(baseTransform.WorldPosition, halfHeight);
        CurrentGroundPositionIsValid = ground != null;
        if (ground != null)
        {
            (LastValidGroundPosition, isLastValidPositionDirty) = (ground.Value, false);
        }
    }

    /// <summary>
    /// Exactly there, and at once. It may lean on a wall: pushed out towards where the camera is now, it would end anywhere.
    /// </summary>
    public void StandAt(Vector3 position)
    {
        baseTransform.WorldPosition = basePosition = LastValidGroundPosition = position;
        positionIsDirty = false;
        UpdateTransform();
        ForceValidLastPosition();       // also if the ground has changed since: a tap must never cost the child a sticker
        CheckAndSetLastValidGroundPosition();
    }

    public void ForceValidLastPosition() => isLastValidPositionDirty = false;

    /// <summary>
    /// Slides to the ground below, or back to where it last stood. A new one that was let go over a nook of the scenery falls down before it;
    /// without any ground it goes.
    /// </summary>
    public void DropToNearestValidPosition()
    {
        Vector3 place = baseTransform.WorldPosition, eye = Camera.Main?.Transform.WorldPosition ?? place;
        if ((PlacementSearch.NearestGround(place)
            ?? (isLastValidPositionDirty ? PlacementSearch.GroundBefore(place, eye) : LastValidGroundPosition)) is { } ground)
        {
            Fall(PlacementSearch.InSight(sticker, ground), MostFalls);
        }
        else
        {
            sticker.Remove();
        }
    }

    /// <summary>Slides before the thing that hides it.</summary>
    /// <returns>Whether there is one.</returns>
    public bool ComeInSight()
    {
        var place = baseTransform.WorldPosition;
        var seen = PlacementSearch.InSight(sticker, place);
        if (seen == place)
        {
            return false;
        }
        Fall(seen, MostFalls);
        return true;
    }

    public void LerpToPosition(Vector3 newPos, float newBaseLerpSpeed)
    {
        sourcePos = baseTransform.WorldPosition;
        targetPos = newPos with { Z = newPos.Z + DepthSpread * (App.Current.Random.NextSingle() - .5f) };
        (Lerping, lerpT, fallsLeft, lerpSpeed) = (true, 0, 0, newBaseLerpSpeed / Vector3.Distance(sourcePos, targetPos));
        sticker.SavePlace(targetPos);       // the child may leave before it has landed
    }

    void Fall(Vector3 ground, int more)
    {
        LerpToPosition(ground, baseLerpSpeed);
        fallsLeft = more;
    }

    /// <returns>Whether it has arrived.</returns>
    bool Slide(float seconds)
    {
        lerpT = MathF.Min(lerpT + seconds * lerpSpeed, 1);
        SetPosition(Vector3.Lerp(sourcePos, targetPos, Ease.SmoothStep(lerpT)));
        Lerping = lerpT < 1;
        return !Lerping;
    }

    /// <summary>Takes back what the size of a slot does to those who sit in it.</summary>
    Vector2 ParentUndone => sticker is { Carrier: null, Object.Parent: { } parent }
        ? Vector2.Abs((parentScale / parent.Transform.WorldScale).AsVector2()) : Vector2.One;

    void WriteScale()
    {
        var fit = interactableScale * ParentUndone;
        FitRiders(Vector2.Max(fit, new Vector2(LeastCardScale)));
        var scale = rendererScale * wobble.Scale * fit;
        if (!float.IsFinite(scale.X) || !float.IsFinite(scale.Y))
        {
            Log.Warning("Invalid scale detected. Resetting to default scale.");
            scale = Vector2.One;
        }
        rendererTransform.Scale = new Vector3(scale, 1);
    }

    /// <summary>A slot makes the card smaller, not the sticker. What rides on it goes along, or a hat hangs in the air above its wearer.</summary>
    void FitRiders(Vector2 fit)
    {
        if (fit == cardScale || !float.IsFinite(fit.X + fit.Y))
        {
            return;
        }
        var change = new Vector3(fit / cardScale, 1);
        cardScale = fit;
        foreach (var rider in sticker.Object.Children.Select(child => child.Get<StickerController>()).OfType<StickerController>())
        {
            rider.Transform.Position *= change;
            rider.Transform.Scale *= change;
            rider.TransformController.parentScale /= change;
        }
    }

    void WritePosition(Vector3 target)
    {
        if (IsUsingExactPositioning || Camera.Main is not { } camera)
        {
            baseTransform.WorldPosition = target;
            return;
        }
        sticker.TurnOFfEditMode();
        PlacementSearch.PushOut(sticker, target, camera.Transform.WorldPosition);
    }
}
