namespace Orvane.Menus;

/// <summary>Scenery that swings about its pivot when it is tapped.</summary>
public sealed class Swing : Component, IPointerClick
{
    const float Seconds = 1.6f;

    public float degrees = 14;

    Tween? swinging;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (swinging is not { IsRunning: true })
        {
            SystemSFX.Sticker_Tap.Play();
            swinging = Transform.PunchRotation(new Vector3(0, 0, degrees), Seconds, perSecond: 2);
        }
    }
}
