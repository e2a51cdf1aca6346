namespace Orvane.Playset.Glimmerholt;

/// <summary>Where a parade begins. Who is set down here walks from point to point, dances on the way and ends among those who cheer.</summary>
public sealed class CarpetSpot : Component
{
    public enum StickerState { SPINNING = 0, PIVOTING = 1, MOVING = 2, STEPPING = 3 }

    const float SecondsPerUnit = .3f;

    /// <summary>Stickers are flat: turned further towards where it goes, one would be a line.</summary>
    const float MostTurned = 48;

    /// <summary>In walking order.</summary>
    public CarpetWayPoint[] WayPoints = [];
    public SlotInteractable Slot = null!;
    public AudioSource audio = null!;
    public AudioClip SpinClip = null!, CheerClip = null!;

    /// <summary>Radians a second, at most, to either side.</summary>
    public float baseSpinSpeed;

    /// <summary>Degrees to each side.</summary>
    public float maxSpinRotation = 45;

    StickerController? sticker;
    RedCarpet Carpet = null!;
    StickerState state = StickerState.MOVING;
    GuestDance dance = null!;

    public void OnStart(RedCarpet carpet)
    {
        Carpet = carpet;
        Slot.StickerPlaced.AddListener(OnStickerPlaced);
        Slot.StickerRemoved.AddListener(OnStickerRemoved);
    }

    protected override void OnTick()
    {
        bool isOver = sticker is { IsAlive: true } && state switch
        {
            StickerState.SPINNING => dance.TwirlSticker(sticker, App.Clock.Delta),
            StickerState.PIVOTING => dance.PivotSticker(sticker, maxSpinRotation, App.Clock.Delta),
            _ => false,
        };
        if (isOver)
        {
            state = StickerState.MOVING;
        }
    }

    void OnStickerPlaced(StickerController placed)
    {
        sticker = placed;
        Reset(placed);
        StartRoutine(ParadeDownTheCarpet(placed));
    }

    /// <summary>The child has taken it off the carpet, or it has arrived.</summary>
    void OnStickerRemoved()
    {
        sticker = null;
        Slot.ResetSlotHighlight();
        Carpet.EndParade();
        StopRoutines();
    }

    void Reset(StickerController dancer)
    {
        dance = new GuestDance(float.Lerp(3.5f, 4.5f, App.Random.NextSingle()), float.Lerp(1, 1.5f, App.Random.NextSingle()),
            GuestDance.RandomSpeed(baseSpinSpeed));
        state = StickerState.MOVING;
        dancer.TransformController.SetInteractableRotation(Vector3.Zero);
    }

    IEnumerator ParadeDownTheCarpet(StickerController dancer)
    {
        Carpet.StartParade(dancer.StickerData.Ip);
        PlaySfx(CheerClip);
        foreach (var point in WayPoints)
        {
            var (from, to) = (dancer.Transform.WorldPosition, point.Transform.WorldPosition);
            yield return MoveSticker(dancer, SecondsPerUnit * Vector3.Distance(from, to), from, to, TurnTowards(to - from));
            state = StickerState.MOVING;
            switch (point.Type)
            {
                case CarpetWayPoint.WayPointType.PIVOT:
                    state = StickerState.PIVOTING;
                    yield return Wait.Until(() => state == StickerState.MOVING);
                    break;
                case CarpetWayPoint.WayPointType.TWIRL:
                    dance.TwirlStart = dancer.Transform.Rotation.Y;
                    PlaySfx(SpinClip);
                    state = StickerState.SPINNING;
                    break;
                default:
                    dancer.TransformController.Wobble();
                    break;
            }
        }
        yield return Wait.Until(() => state == StickerState.MOVING);

        // a guest may have come to the free spot while this one was on its way there, if only in the child's hand
        while (Carpet.GetEndCheerSpot() is { } goal)
        {
            var (from, to) = (dancer.Transform.WorldPosition, goal.Transform.WorldPosition);
            yield return MoveSticker(dancer, SecondsPerUnit * Vector3.Distance(from, to), from, to, 0);
            state = StickerState.SPINNING;
            yield return Wait.Until(() => state == StickerState.MOVING);
            if (ISlotInteractable.IsFree(goal.Slot.Object))
            {
                TakeItsPlace(dancer, goal);
                yield break;
            }
        }
        state = StickerState.SPINNING;      // the march goes on until the child takes it off the carpet
    }

    void TakeItsPlace(StickerController dancer, CheerSpot goal)
    {
        dancer.InteractableController.RemoveFromInteractable(playSound: false);
        dancer.SavePlace(goal.Slot.Transform.WorldPosition);        // it stands there should the spot be gone one day
        dancer.InteractableController.SnapToInteractable(goal.Slot.Object, playSound: true);
        dancer.InteractableController.RestOnInteractable();
        Carpet.EndParade();
    }

    /// <summary>It has turned when it is halfway there. A twirl goes before.</summary>
    IEnumerator MoveSticker(StickerController dancer, float duration, Vector3 startPoint, Vector3 endPoint, float endTurn)
    {
        float startTurn = Nearest(dancer.Transform.Rotation.Y);
        for (float time = 0; ; time += App.Clock.Delta)
        {
            float t = duration <= 0 ? 1 : MathF.Min(time / duration, 1);
            dancer.TransformController.SetPosition(Vector3.Lerp(startPoint, endPoint, t) - Slot.GetOffset());
            if (state != StickerState.SPINNING)
            {
                dancer.TransformController.SetInteractableRotation(new Vector3(0, float.Lerp(startTurn, endTurn, MathF.Min(2 * t, 1)), 0));
            }
            if (t >= 1)
            {
                yield break;
            }
            yield return null;
        }
    }

    void PlaySfx(AudioClip clip)
    {
        audio.Clip = clip;
        audio.Play();
    }

    /// <summary>A look over the shoulder, at where it comes from.</summary>
    static float TurnTowards(Vector3 way) =>
        Math.Clamp(float.RadiansToDegrees(MathF.Atan2(-way.X, MathF.Abs(way.Z) + .001f)), -MostTurned, MostTurned);

    static float Nearest(float turn) => turn > 180 ? turn - 360 : turn;
}
