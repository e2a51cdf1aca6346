/*
 * Keeps a group of flames in step with one flag, isActive: a tap flips it, and Show passes it on
 * to each CandleFlame.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>Candles that a tap blows out and lights again.</summary>
public sealed class Candelabra : Component, IInteractable
{
    const string sfxOnId = "on", sfxOffId = "off";

    public CandleFlame[] candleFlames = [];
    public TappableInteractable trigger = null!;
    public bool isActive = true;

    public void OnStart()
    {
        // Init comes before Show, because Play and Stop use the renderer that Init finds, and Init
        // marks the flame as playing whatever isActive says.
        Array.ForEach(candleFlames, flame => flame.Init());
        Show();
        trigger.Tapped.AddListener(OnTapped);
    }

    void OnTapped()
    {
        isActive = !isActive;
        Show();
        Object.Sounds?.Play(isActive ? sfxOnId : sfxOffId);
    }

    void Show()
    {
        foreach (var flame in candleFlames)
        {
            if (isActive)
            {
                flame.Play();
            }
            else
            {
                flame.Stop();
            }
        }
    }
}
