namespace Orvane.Debugging;

/// <summary>Wobbles and sounds when it is tapped: all that a prop needs.</summary>
public sealed class Wobbler : TappableInteractable
{
    public SystemSFX Sound;

    public override void OnTapped()
    {
        Transform.PunchRotation(new Vector3(0, 0, 12), .8f, perSecond: 6);
        Sound.Play();
    }
}
