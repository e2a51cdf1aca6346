/*
 * Switches between a dark screen and two alternating pictures. A tap flips the on flag and
 * restarts screenTimer; while on, OnTick swaps the pictures, with a sound, each time the timer
 * reaches screenDuration.
 */
namespace Orvane.Playset.KetterbyTower;

/// <summary>A machine that plays by itself, in two pictures, until somebody switches it off.</summary>
public sealed class ArcadeCabinet : TappableInteractable
{
    /// <summary>Seconds that a picture stays.</summary>
    const float screenDuration = .8f;

    public SceneObject offScreen = null!, onScreen1 = null!, onScreen2 = null!;

    bool on;
    float screenTimer;

    public override void OnTapped()
    {
        base.OnTapped();
        (on, screenTimer) = (!on, 0);
        Object.Sounds?.Play(on ? "on" : "off");
        Show(on ? onScreen1 : offScreen);
    }

    protected override void OnBegin() => Show(offScreen);

    protected override void OnTick()
    {
        // The timer advances only while the machine is on, since || skips its right side
        // otherwise.
        if (!on || (screenTimer += App.Clock.Delta) < screenDuration)
        {
            return;
        }
        screenTimer = 0;
        // The scene itself remembers which picture is lit; no field holds it.
        bool isFirst = onScreen1.ActiveSelf;
        Object.Sounds?.Play(isFirst ? "transition1" : "transition2");
        Show(isFirst ? onScreen2 : onScreen1);
    }

    void Show(SceneObject screen) =>
        (offScreen.ActiveSelf, onScreen1.ActiveSelf, onScreen2.ActiveSelf) = (screen == offScreen, screen == onScreen1, screen == onScreen2);
}
