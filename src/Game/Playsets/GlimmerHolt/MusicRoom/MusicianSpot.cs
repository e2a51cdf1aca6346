namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>Whoever is put here dances for as long as it stays: to the music, and without any too.</summary>
public sealed class MusicianSpot : StickerSpot
{
    public enum StickerState
    {
        IDLE = 0,
        CHEERING = 1,
    }

    const int StepsOfDance = 2;

    /// <summary>Seconds from one wobble to the next while no music plays.</summary>
    public float timeToPivot = .5f;
    public Particles? confetti;

    float spinTime;

    public StickerState state { get; private set; }

    public void Cheer(bool enable)
    {
        (state, spinTime) = (enable ? StickerState.CHEERING : StickerState.IDLE, 0);
        confetti?.Toggle(enable);
    }

    protected override void OnPlaced(StickerController sticker) => Cheer(true);
    protected override void OnRestored(StickerController sticker) => Cheer(false);
    protected override void OnRemoved() => Cheer(false);

    protected override void OnTick()
    {
        if (state == StickerState.CHEERING && Music is not { IsPlaying: true })
        {
            spinTime += App.Clock.Delta;
            if (spinTime > timeToPivot)
            {
                Dance();
            }
        }
    }

    protected override void OnBeat(int step)
    {
        if (state == StickerState.CHEERING && step < Instrument.sequenceLength && step % StepsOfDance == 0)
        {
            Dance();
        }
    }

    void Dance()
    {
        spinTime = 0;
        sticker?.TransformController.Wobble();
    }
}
