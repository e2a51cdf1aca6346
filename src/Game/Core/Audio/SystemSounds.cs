namespace Orvane.Audio;

public static class SystemSounds
{
    /// <summary>Through the audio service; without one nothing is heard.</summary>
    public static void Play(this SystemSFX sound) => GetService<IAudioManagementService>()?.PlaySystemSFX(sound);
}
