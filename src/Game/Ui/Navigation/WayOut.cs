namespace Orvane.UI;

/// <summary>From a menu to another scene, with the sounds that go with it.</summary>
public static class WayOut
{
    /// <summary>The menu stays as it is until the curtain has closed over it.</summary>
    /// <param name="music">What plays there; empty for none.</param>
    public static void LeaveFor(string scene, string music, float fadeSeconds)
    {
        var audio = GetService<IAudioManagementService>();
        SystemSFX.UI_Select_Item.Play();
        audio?.SetAudioState(AudioState.Silent, fadeSeconds);
        if (music == "")
        {
            audio?.StopMusic();
        }
        else
        {
            audio?.PlayMusic(music);
        }
        GetService<UIManagerService>()?.Show(scene, UITransition.DefaultCrossFade);
    }
}
