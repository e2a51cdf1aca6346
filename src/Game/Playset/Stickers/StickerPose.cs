namespace Orvane.Playset;

/// <summary>
/// How the card of a sticker shows that it is carried: lifted and tilted, its shadow further off, gliding where its place jumps.
/// Only the picture moves; rays, slots and saves see the sticker where it is.
/// </summary>
public sealed class StickerPose : Component
{
    /// <summary>Shares of what is left that are made up in each step.</summary>
    const float Rise = .25f, Glide = .4f;
    const float Settled = .002f;

    /// <summary>Below this a floor counts as the ground.</summary>
    const float GroundLevel = .05f;

    StickerController? sticker;
    Vector3 lastPlace, behind;
    float carried;
    int seenPlace = -1;

    public float Lift { get; set; } = .22f;

    /// <summary>Degrees; it leans the way it looks.</summary>
    public float Tilt { get; set; } = 4;

    protected override void OnLateTick()
    {
        if (sticker == null)
        {
            sticker = Object.GetAbove<StickerController>();
            lastPlace = Object.Parent!.Transform.WorldPosition;
            return;
        }
        var root = sticker.Transform;
        bool isDragging = sticker.TouchController.isDragging, inSlot = sticker.InteractableController.IsInInteractable;
        carried = float.Lerp(carried, isDragging && !inSlot ? 1 : 0, Rise);
        behind = (isDragging ? behind + lastPlace - root.WorldPosition : behind) * (1 - Glide);
        lastPlace = root.WorldPosition;
        if (carried < Settled && behind.Length() < Settled)
        {
            (carried, behind) = (0, Vector3.Zero);
        }
        Show(sticker);
        if (seenPlace != root.Version)
        {
            seenPlace = root.Version;
            float floor = inSlot ? lastPlace.Y : PlacementSearch.GroundBelow(lastPlace + new Vector3(0, GroundLevel, 0))?.Y ?? 0;
            sticker.MeshRenderer.Floor = floor > GroundLevel ? floor : 0;
        }
    }

    /// <summary>What rides on a sticker is lifted and tilted with it, about that one's foot.</summary>
    void Show(StickerController own)
    {
        var bearer = own;
        while (bearer.Carrier is { } carrier)
        {
            bearer = carrier;
        }
        // scenery without a body doesn't bring a prop forward, and so small a thing would be lost behind it
        own.MeshRenderer.Order = bearer is PropController { TouchController.isDragging: true } ? 1 : 0;
        var pose = bearer.MeshRenderer.Object.Get<StickerPose>() ?? this;
        if (pose.carried == 0 && pose.behind == Vector3.Zero)
        {
            (Transform.Position, Transform.Turn) = (Vector3.Zero, Quaternion.Identity);
            return;
        }
        float degrees = pose.carried * Tilt * (bearer.FlipController.currentDirection == Data.StickerFacing.Right ? -1 : 1);
        var foot = bearer.Transform.WorldPosition;
        var arm = Vector3.Transform(own.Transform.WorldPosition - foot, Angles.ToTurn(new Vector3(0, 0, degrees)));
        Transform.WorldPosition = foot + pose.behind + new Vector3(0, pose.carried * Lift, 0) + arm;
        Transform.Rotation = new Vector3(0, 0, degrees * MathF.CopySign(1, own.Transform.WorldScale.X));
    }
}
