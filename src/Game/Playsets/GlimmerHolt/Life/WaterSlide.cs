namespace Orvane.Playset.Glimmerholt;

/// <summary>A rubber ring at the top of the slide. It takes whoever sits in it down into the pond, and is hoisted up again.</summary>
public sealed class WaterSlide : TriggerableRoutine
{
    const float SecondsDown = 1.5f, SecondsAfloat = 2.2f, SecondsUp = 1.6f;

    public WayPath way = null!;
    public SceneObject ring = null!;
    public SlotInteractable seat = null!;

    /// <summary>Rides when nobody else does.</summary>
    public SceneObject rider = null!;
    public Particles splash = null!;
    public AudioSourceAsset audioSource = null!;

    Vector3 top;

    /// <summary>Who sat down while the ring was on its way has its ride still to come.</summary>
    bool isWaiting;

    protected override void OnBegin()
    {
        top = ring.Transform.Position;
        seat.StickerPlaced.AddListener(OnSeated);
        seat.StickerLoadedInSlot.AddListener(OnSeatChanged);
        seat.StickerRemoved.AddListener(OnLeft);
    }

    void OnSeated(StickerController guest)
    {
        rider.ActiveSelf = false;
        isWaiting = true;
        Trigger();
    }

    void OnSeatChanged(StickerController guest) => rider.ActiveSelf = false;

    void OnLeft()
    {
        seat.ResetSlotHighlight();
        rider.ActiveSelf = true;
        isWaiting = false;
    }

    protected override IEnumerator Answer()
    {
        do
        {
            isWaiting = false;
            audioSource.Play("slide");
            yield return Utils.DoActionForDuration(SecondsDown,
                share => ring.Transform.WorldPosition = way.GetPoint(share * share * (1.6f - .6f * share)));
            audioSource.Play("splash");
            splash.Play();
            ring.Transform.PunchPosition(new Vector3(0, .25f, 0), SecondsAfloat, perSecond: 2, elasticity: .5f);
            yield return Wait.Seconds(SecondsAfloat);
            ring.Transform.MoveTo(top, SecondsUp).With(Ease.InOutSine);
            yield return Wait.Seconds(SecondsUp);
        }
        while (isWaiting);
    }
}
