/*
 * Toggles a wall screen and its control panel, and steps through the textures while the screen is
 * on. Answer hands over to ToggleScreen, which flips isScreenOn at once, switches sounds and
 * panel, and returns the fade of _OnAmount as the routine. OnTick reads the same flag and lets
 * UpdateScreenTexture count swapTime, change the picture and start a short glitch as a routine of
 * its own.
 */
namespace Orvane.Playset.MorvathsLair;

/// <summary>A screen on the wall. While it is on, it shows one recipe after the other, with a crackle in between.</summary>
public sealed class ScreenSwitch : RoutineReaction
{
    const string LoopAudioId = "ScreenSound", AudioIdOn = "PanelSoundOn", AudioIdOff = "PanelSoundOff", AudioScreenStatic = "ScreenStatic";
    const float GlitchStrength = 75;

    public Renderer screenRenderer = null!;
    public float turnOnTime = 1, turnOffTime = .5f, glitchTime = .1f;

    /// <summary>Seconds for each picture.</summary>
    public float imageSwapTime = 5;

    /// <summary>Two looks of the control panel, of which one is there.</summary>
    public SceneObject panelOn = null!, panelOff = null!;
    /// <summary>
    /// At least one is needed: OnBegin shows the first even with the screen off.
    /// </summary>
    public Texture[] textures = [];

    bool isScreenOn;
    string loopId = "";
    int textureIndex;
    float swapTime;

    protected override void OnBegin()
    {
        screenRenderer.Overrides.Set("_OnAmount", 0);
        screenRenderer.Overrides.Set("_GlitchDistortion", 0);
        SetControlPanel(isOn: false);
        SetTexture(textureIndex);
    }

    protected override void OnTick()
    {
        if (isScreenOn)
        {
            UpdateScreenTexture();
        }
    }

    void SetControlPanel(bool isOn) => (panelOn.ActiveSelf, panelOff.ActiveSelf) = (isOn, !isOn);
    void SetTexture(int index) => screenRenderer.Overrides.Set("_MainTex", textures[index]);

    void UpdateScreenTexture()
    {
        if (swapTime >= imageSwapTime)
        {
            // Wraps round: with three textures the index goes 0, 1, 2, 0. It is kept while the
            // screen is off, so the show goes on from the last picture.
            textureIndex = (textureIndex + 1) % textures.Length;
            SetTexture(textureIndex);
            swapTime = 0;
            StartRoutine(GlitchScreen());
        }
        swapTime += App.Clock.Delta;
    }

    protected override IEnumerator Answer() => ToggleScreen();

    /// <summary>
    /// There is no yield here, so the body runs when Answer is called, and just the fade is left to
    /// be stepped.
    /// </summary>
    IEnumerator ToggleScreen()
    {
        (isScreenOn, swapTime) = (!isScreenOn, 0);
        if (isScreenOn)
        {
            loopId = Object.Sounds?.Play(LoopAudioId) ?? "";
            Object.Sounds?.Play(AudioIdOn);
        }
        else
        {
            Object.Sounds?.Stop(loopId);
            Object.Sounds?.Play(AudioIdOff);
        }
        SetControlPanel(isScreenOn);
        float seconds = isScreenOn ? turnOnTime : turnOffTime;
        return Utils.DoActionForDuration(seconds, share => screenRenderer.Overrides.Set("_OnAmount", isScreenOn ? share : 1 - share));
    }

    IEnumerator GlitchScreen()
    {
        Object.Sounds?.Play(AudioScreenStatic);
        // Starts at the full 75 and dies away: 37.5 at half time, 0 at the end.
        return Utils.DoActionForDuration(glitchTime, share => screenRenderer.Overrides.Set("_GlitchDistortion", (1 - share) * GlitchStrength));
    }
}
