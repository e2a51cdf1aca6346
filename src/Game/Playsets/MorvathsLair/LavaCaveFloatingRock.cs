namespace Orvane.Playset.MorvathsLair;

/// <summary>A rock that bobs over the lava and tips towards those who stand on it.</summary>
public sealed class LavaCaveFloatingRock : Component
{
    const string AudioId = "RockTilt";
    const float MostTime = 10;

    public Transform rock = null!;

    /// <summary>How far it bobs, and radians a second.</summary>
    public float bobAmount = 1, bobSpeed = .5f;

    /// <summary>Share of the way to its new tilt that it makes in a second.</summary>
    public float rotationSpeed = .5f;

    /// <summary>How far below its first height it bobs.</summary>
    public float yOffset = .25f;
    public SlotData[] slots = [];

    float originalY, time;
    Vector3 targetRotation;

    public sealed class SlotData
    {
        public DefaultSlotInteractable slot = null!;

        /// <summary>Degrees by which a guest here tips the rock.</summary>
        public Vector3 maxAngle;
    }

    protected override void OnCreate()
    {
        foreach (var data in slots)
        {
            data.slot.StickerPlaced.AddListener(OnStickerPlaced);
            data.slot.StickerRemoved.AddListener(OnStickerRemoved);
        }
    }

    protected override void OnBegin()
    {
        time = App.Random.NextSingle() * MostTime;
        originalY = rock.Position.Y - yOffset;
    }

    protected override void OnTick()
    {
        if (!Sway.IsTurn)
        {
            return;
        }
        float seconds = Sway.Delta;
        rock.Position = rock.Position with { Y = originalY + MathF.Sin(time) * bobAmount };
        rock.Turn = Quaternion.Slerp(rock.Turn, Angles.ToTurn(targetRotation), seconds * rotationSpeed);
        time += seconds * bobSpeed;
    }

    void OnStickerPlaced(SceneObject sticker)
    {
        if (!Array.Exists(slots, data => data.slot.IsRestoring))
        {
            Object.Sounds?.Play(AudioId);
        }
        targetRotation = GetUpdateTargetRotation();
    }

    void OnStickerRemoved()
    {
        Object.Sounds?.Play(AudioId);
        targetRotation = GetUpdateTargetRotation();
    }

    Vector3 GetUpdateTargetRotation()
    {
        var sum = Vector3.Zero;
        foreach (var data in slots)
        {
            sum += data.slot.IsOccupied ? data.maxAngle : Vector3.Zero;
        }
        return sum;
    }
}
