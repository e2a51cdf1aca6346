/*
 * Answers the events of its sticker spot with a wobble, a sound or both; a restored sticker
 * wobbles silently.
 */
namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>Whatever hangs here trembles a little on each beat.</summary>
public sealed class BaubleSpot : StickerSpot
{
    const int StepsOfBeat = 4;

    /// <summary>Has "bauble_placed" and "bauble_removed".</summary>
    public AudioSourceAsset? audioSourceAsset;

    protected override void OnPlaced(StickerController sticker)
    {
        sticker.TransformController.Wobble();
        audioSourceAsset?.Play("bauble_placed");
    }

    protected override void OnRestored(StickerController sticker) => sticker.TransformController.Wobble();
    protected override void OnRemoved() => audioSourceAsset?.Play("bauble_removed");

    protected override void OnBeat(int step)
    {
        // Steps 0, 4, 8 and 12 pass. 16 is divisible by 4 too, but it only closes the bar, right
        // before step 0.
        if (step < Instrument.sequenceLength && step % StepsOfBeat == 0)
        {
            sticker?.TransformController.WobbleSubtle();
        }
    }
}
