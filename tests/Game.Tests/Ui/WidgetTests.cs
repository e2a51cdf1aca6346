/*
 * Checks two widgets: a group of panels of which one is shown, and sliders that set the volumes of
 * a mixer. The first test builds its panels from a scene text, the second from objects made in
 * code, with Reports in place of the analytics service to collect what is sent. Time is advanced
 * by the test itself, so a fade can be interrupted at a chosen moment.
 */
namespace Game.Tests.Ui;

public class WidgetTests
{
    [Fact]
    public void A_panel_that_is_called_back_while_it_fades_stays()
    {
        using var test = new TestApp(GameTypes.Register, content: [("Scenes/Panels.xml", """
            <Scene>
              <Rect><Canvas /><PanelGroupController panels="A; B" />
                <Rect Name="A"><CanvasGroup /></Rect>
                <Rect Name="B"><CanvasGroup Alpha="0" /></Rect>
              </Rect>
            </Scene>
            """)]);
        test.Open("Panels");
        test.Step(3);
        var group = test.App.Scenes.Find<PanelGroupController>()!;
        Assert.Equal([true, false], group.panels.Select(p => p.Object.ActiveSelf));
        group.SetActivePanel(1);
        // A fifth of a second is short enough to catch the fade under way. Panel A must then
        // return to full strength, and the end of its interrupted fade must not switch it off.
        test.Seconds(.2);
        group.SetActivePanel(0);
        test.Seconds(1);
        Assert.Equal([(true, 1f, true), (false, 0f, false)], group.panels.Select(p => (p.Object.ActiveSelf, p.Alpha, p.Interactable)));
    }

    [Fact]
    public void Volume_sliders_store_decibels_and_report_only_music_that_goes_off_or_on()
    {
        using var test = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        var analytics = new Reports();
        ServiceContainer.AddService<AnalyticsService>(analytics);
        ServiceContainer.AddService<IAudioManagementService>(null);
        var mixer = test.App.Assets.Load<AudioMixer>("Audio/MainMixer")!;
        mixer.Set("SFXVolume", -6.02f);
        var panel = new SceneObject("Panel");
        Slider music = panel.Add<Slider>(), sounds = panel.Add<Slider>();
        panel.Add(new AudioMixerController { audioMixer = mixer, musicSlider = music, sfxSlider = sounds });
        // A level of -6.02 decibels is half the amplitude, so the slider shows 0.5. Showing it
        // must not write anything to the settings.
        Assert.Equal((1, .5f, false), (music.Value, sounds.Value, test.App.Settings.Has(SettingsStoreKeys.AudioSFXVolume)));

        // Decibels are 20 times the logarithm to base 10, so 0.25 gives -12.04. Zero has no
        // logarithm and is stored as -80. The music goes from 1 to 0, which reports "off", then to
        // 0.25, which reports "on"; 0.5 reports nothing more.
        foreach (var (volume, decibels) in new[] { (0, -80), (.25f, -12.04f), (.5f, -6.02f) })
        {
            panel.ActiveSelf = true;
            music.Value = volume;
            panel.ActiveSelf = false;
            mixer.Get("MusicVolume", out float heard);
            Assert.Equal((decibels, decibels), (heard, test.App.Settings.GetFloat(SettingsStoreKeys.AudioMusicVolume)));
        }
        Assert.Equal(["off", "on"], analytics.Values);
    }

    sealed class Reports : AnalyticsService
    {
        public List<string> Values { get; } = [];

        public override void SettingAnalytic(string buttonName, string newValue) => Values.Add(newValue);
    }
}
