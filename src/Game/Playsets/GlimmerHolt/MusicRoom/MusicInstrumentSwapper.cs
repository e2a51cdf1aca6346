using System.Numerics;

namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>The instruments that play the open page hang on the line as pictures; the others stand in the room.</summary>
public sealed class MusicInstrumentSwapper : Component
{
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

    protected override void OnBegin() => ResetInstruments();
}
