/*
 * Swaps instruments between a flat picture on the line and a solid object in the room, and jolts
 * the places on the line in time with the music. Show2DInstruments first resets the instruments of
 * all pages, so only those of the chosen page end up as pictures. Kick, called on each beat, turns
 * the places, and the pictures parented to them turn along.
 */
namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>The instruments that play the open page hang on the line as pictures, which kick with each note; the others stand in the room.</summary>
public sealed class MusicInstrumentSwapper : Component
{
    public MusicController music = null!;

    /// <summary>By the number of the page.</summary>
    public List<SwappableMusicInstrumentGroup> InstrumentsPerPage = [];

    /// <summary>Places on the line.</summary>
    public SceneObject[] InstrumentPositions = [];

    public void Show2DInstruments(int page)
    {
        ResetInstruments();
        foreach (var (i, instrument) in InstrumentsPerPage[page].Instruments.Index())
        {
            instrument.Instrument3D.ActiveSelf = false;
            instrument.Instrument2D.ActiveSelf = true;
            // The position in the page's list picks the place here, while Kick picks it by
            // instrumentSlot, so both orders have to agree.
            instrument.Instrument2D.SetParent(InstrumentPositions[i]);
            (instrument.Instrument2D.Transform.Position, instrument.Instrument2D.Transform.Scale) = (Vector3.Zero, Vector3.One);
        }
    }

    public void ResetInstruments()
    {
        foreach (var instrument in InstrumentsPerPage.SelectMany(group => group.Instruments))
        {
            instrument.Instrument2D.ActiveSelf = false;
            instrument.Instrument3D.ActiveSelf = true;
        }
    }

    protected override void OnBegin()
    {
        ResetInstruments();
        music.BeatHit.AddListener(Kick);
    }

    void Kick(int step)
    {
        foreach (var instrument in music.sequencer.instruments)
        {
            // The beat that ends the bar lies one past the last step, so the length is tested
            // before the index is used.
            if (step < Instrument.sequenceLength && instrument.sequence[step] > 0)
            {
                var place = InstrumentPositions[instrument.instrumentSlot].Transform;
                // A punch cut short leaves the place tilted; without the reset to zero the next
                // one would start from that tilt.
                App.Tweens.Kill(place);
                place.Rotation = Vector3.Zero;
                place.PunchRotation(new Vector3(0, 0, step % 2 == 0 ? 7 : -7), .4f, perSecond: 4);
            }
        }
    }
}
