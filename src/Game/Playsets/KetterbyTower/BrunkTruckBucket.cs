/*
 * Tilts a bucket up when its slot is filled and down when it is emptied. Lift and Lower set a new
 * goal through TurnTo, and OnTick leads the rotation there while time is below 1.
 */
namespace Orvane.Playset.KetterbyTower;

/// <summary>A bucket that lifts who is put into it. It stands beside its slot.</summary>
public sealed class BrunkTruckBucket : Component
{
    public Transform bucket = null!;

    /// <summary>Degrees about its own x.</summary>
    public float maxLiftAngle = 30;

    /// <summary>Lifts a second.</summary>
    public float speed = 1;

    Vector3 startAngle, targetAngle;
    /// <summary>
    /// Starting at 1 keeps the bucket still until the first TurnTo.
    /// </summary>
    float time = 1;
    SceneObject? placedSticker;
    DefaultSlotInteractable? slot;

    protected override void OnCreate() => slot = Object.Get<DefaultSlotInteractable>();

    protected override void OnBegin()
    {
        slot?.StickerPlaced.AddListener(Lift);
        slot?.StickerRemoved.AddListener(Lower);
    }

    protected override void OnTick()
    {
        if (time < 1)
        {
            bucket.Rotation = Vector3.Lerp(startAngle, targetAngle, time);
            time += App.Clock.Delta * speed;
        }
    }

    void Lift(SceneObject sticker)
    {
        if (placedSticker == null)
        {
            placedSticker = sticker;
            TurnTo(maxLiftAngle);
        }
    }

    void Lower()
    {
        if (placedSticker != null)
        {
            placedSticker = null;
            TurnTo(0);
        }
    }

    void TurnTo(float angle)
    {
        // Starts from the present rotation, so a lift broken off at 12 degrees goes down from 12
        // without a jump; y and z stay as they are.
        startAngle = bucket.Rotation;
        (targetAngle, time) = (startAngle with { X = angle }, 0);
    }
}
