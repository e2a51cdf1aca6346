namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>
/// Flies across the ledger while the bar is played. It stands on the play
/// area's left edge, half a step behind the beat: over the note that is heard.
/// </summary>
public sealed class Playhead : Component
{
    public RectTransform playArea = null!;

    double startTime, barLength;
    bool playing;

    public void Restart(double startTime, double endTime) => (this.startTime, barLength) = (startTime, endTime - startTime);
    public void Play() => playing = true;

    public void Pause()
    {
        playing = false;
        Stand(0);
    }

    protected override void OnBegin() => Stand(0);

    protected override void OnTick()
    {
        double timeElapsed = App.Audio.Time - startTime;
        if (playing && timeElapsed < barLength)
        {
            Stand((float)Math.Clamp((timeElapsed - barLength / (2 * Instrument.sequenceLength)) / barLength, 0, 1));
        }
    }

    void Stand(float share) => Object.Rect.AnchoredPosition = new Vector2(share * playArea.Size.X, Object.Rect.AnchoredPosition.Y);
}
