namespace Engine;

/// <summary>The ear of a scene, as a rule on its camera. Sounds with a place are heard from here; without one they are heard as if near.</summary>
public sealed class AudioListener : Component
{
    protected internal override void OnActivate() => App.Audio.Listener = this;

    protected internal override void OnDeactivate()
    {
        if (App.Audio.Listener == this)
        {
            App.Audio.Listener = null;
        }
    }
}
