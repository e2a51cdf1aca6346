namespace Orvane.Menus;

/// <summary>Leads through a home, the present one or the older one.</summary>
public abstract class HomeController : CanvasController
{
    /// <summary>A hand that rests on the screen must not open two things at once.</summary>
    protected override void OnActivate()
    {
        App.Touches.MultiTouch = false;
        if (MenuServices.AudioService is { MusicEnabled: true } audio)
        {
            audio.SetAudioState(AudioState.On, 1);
        }
    }

    protected override void OnDeactivate() => App.Touches.MultiTouch = true;
}
