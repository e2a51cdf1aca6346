namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>An instrument in the room. It sounds one note a second at most, so quick fingers make no noise of it.</summary>
public sealed class TappableInstrument : TappableInteractable
{
    const float Pause = 1;

    public InstrumentType type;
    public TappableInstrumentController controller = null!;

    float timer = 3;

    protected override void OnBegin() => Tapped.AddListener(Play);

    protected override void OnTick()
    {
        if (timer < Pause)
        {
            timer += App.Clock.Delta;
        }
    }

    void Play()
    {
        if (timer >= Pause)
        {
            controller.PlayNote(this);
            Transform.PunchScale(new Vector3(.25f), .4f, perSecond: 3, elasticity: .1f);
            timer = 0;
        }
    }
}
