/*
 * Ties three volume sliders to the parameters of an audio mixer. On creation each slider takes its
 * position from the mixer, and from then on a move writes decibels to both the mixer and the
 * settings. Activation remembers the music level, so that deactivation can tell whether the music
 * was switched on or off in between.
 */
namespace Orvane.UI;

/// <summary>The three sliders of the volume. What they set is stored in decibels; the audio service brings it back at the next start.</summary>
public sealed class AudioMixerController : Component
{
    public enum MixerProperty { Master, Music, SFX }

    const float MIN_DB = -80, DecibelsPerDoubling = 6.02f;

    /// <summary>
    /// Indexed by the value of MixerProperty, so both must keep the same order.
    /// </summary>
    static readonly (string Parameter, string Setting)[] properties =
    [
        ("MasterVolume", SettingsStoreKeys.AudioMasterVolume),
        ("MusicVolume", SettingsStoreKeys.AudioMusicVolume),
        ("SFXVolume", SettingsStoreKeys.AudioSFXVolume),
    ];

    public AudioMixer audioMixer = null!;
    public Slider? masterSlider, musicSlider, sfxSlider;

    float previousMusicVolume;

    /// <summary>
    /// The logarithm of 0 is minus infinity, so silence gets the floor instead. Volume 1 gives 0
    /// dB, .5 gives -6.02.
    /// </summary>
    public static float VolumeToDb(float volume) => volume == 0 ? MIN_DB : MathF.Log2(volume) * DecibelsPerDoubling;
    /// <summary>
    /// Undoes VolumeToDb, except that the floor of -80 comes back as about .0001.
    /// </summary>
    public static float DbToVolume(float db) => MathF.Pow(2, db / DecibelsPerDoubling);

    public void SetVolume(MixerProperty property, float volume)
    {
        var (parameter, setting) = properties[(int)property];
        audioMixer.Set(parameter, VolumeToDb(volume));
        App.Settings.Set(setting, VolumeToDb(volume));
    }

    protected override void OnCreate()
    {
        Bind(masterSlider, MixerProperty.Master);
        Bind(musicSlider, MixerProperty.Music);
        Bind(sfxSlider, MixerProperty.SFX);
    }

    protected override void OnActivate()
    {
        previousMusicVolume = DecibelsOf(MixerProperty.Music);
        Click();
    }

    protected override void OnDeactivate()
    {
        bool isOff = DecibelsOf(MixerProperty.Music) == MIN_DB;
        // Only crossing between silence and sound is reported; from -6 to -12 dB nothing is sent.
        if (isOff != (previousMusicVolume == MIN_DB))
        {
            GetService<AnalyticsService>()?.SettingAnalytic("audio_slider", isOff ? "off" : "on");
        }
        Click();
    }

    static void Click() => SystemSFX.UI_Button_Press.Play();

    void Bind(Slider? slider, MixerProperty property)
    {
        // Placed silently and before the handler is added, so that showing the level doesn't store
        // it again.
        slider?.SetSilently(DbToVolume(DecibelsOf(property)));
        slider?.Changed.Add(volume => SetVolume(property, volume));
    }

    /// <summary>
    /// A parameter the mixer doesn't have counts as 0 dB, which puts its slider at 1.
    /// </summary>
    float DecibelsOf(MixerProperty property) => audioMixer.Get(properties[(int)property].Parameter, out float decibels) ? decibels : 0;
}
