namespace Orvane.Playset.Mistwold;

/// <summary>Takes whoever steps aboard down the waterfall and round the clearing, and brings them home.</summary>
public sealed class IceBoat : Component, IInteractable
{
    const string SFXSplash = "boat_splash";

    /// <summary>What goes further up or down than this is a fall.</summary>
    const float DropHeight = 3, DropShare = .05f;

    /// <summary>The way out, and the way home. The boat appears at the first point of the second one.</summary>
    public Transform[] WayPoints = [], ReturnWayPoints = [];
    public Transform boat = null!;

    /// <summary>Seconds for a unit of the way.</summary>
    public float boatTimeScale = 1;
    public float bobDistance = .1f;

    /// <summary>Degrees a step.</summary>
    public float bobSpeed = 3;
    public SlotInteractable[] slots = [];
    public Particles splashParticles = null!;
    public AudioSourceAsset audioAsset = null!;

    Routine? voyage;
    Vector3 initialPosition;
    Quaternion initialRotation;
    float boatYPosition, bobAngle;

    bool IsOnItsWay => voyage is { IsRunning: true };

    public void OnAwake()
    {
        (initialPosition, initialRotation) = (boat.Position, boat.Turn);
        boatYPosition = boat.Position.Y;
    }

    public void OnStart()
    {
        foreach (var slot in slots)
        {
            slot.StickerPlaced.AddListener(OnStickerPlaced);
        }
    }

    protected override void OnLateTick()
    {
        if (IsOnItsWay || Sway.IsTurn)
        {
            boat.Position = boat.Position with { Y = boatYPosition + MathF.Sin(bobAngle) * bobDistance };
        }
        bobAngle = (bobAngle + bobSpeed * MathF.PI / 180) % MathF.Tau;
    }

    void OnStickerPlaced()
    {
        if (!IsOnItsWay)
        {
            voyage = StartRoutine(Voyage());
        }
    }

    IEnumerator Voyage()
    {
        foreach (var point in WayPoints)
        {
            bool drops = MathF.Abs(boatYPosition - point.Position.Y) > DropHeight;
            yield return Leg(point.Position, drops ? boat.Turn : LookTo(point.Position), drops ? DropShare : 1);
            if (drops)
            {
                splashParticles.Play();
                audioAsset.Play(SFXSplash);
            }
        }
        boat.Position = ReturnWayPoints[0].Position;
        boatYPosition = boat.Position.Y;
        foreach (var point in ReturnWayPoints.Skip(1))
        {
            yield return Leg(point.Position, LookTo(point.Position), 1);
        }
        yield return Leg(initialPosition, initialRotation, 1);
    }

    Quaternion LookTo(Vector3 end) => end - boat.Position is var way && way.Length() > .001f ? Angles.Look(way, Vector3.UnitY) : boat.Turn;

    /// <summary>The boat has turned after half of the way.</summary>
    IEnumerator Leg(Vector3 end, Quaternion endRotation, float timeShare)
    {
        var start = boat.Position with { Y = boatYPosition };
        var startRotation = boat.Turn;
        return Utils.DoActionForDuration(Vector3.Distance(start, end) * boatTimeScale * timeShare, share =>
        {
            boat.Position = Vector3.Lerp(start, end, share);
            boatYPosition = boat.Position.Y;
            boat.Turn = Quaternion.Slerp(startRotation, endRotation, MathF.Min(2 * share, 1));
        });
    }
}
