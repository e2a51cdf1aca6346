/*
 * Controls the clock, the canvases and the cameras for taking pictures. Playback changes go
 * through SetPlayback, which writes the state and the clock's pace together. Capturing, stepping
 * and hiding the menu take several frames, so they are routines started by Run, which admits one
 * at a time. The two visibility toggles note what was enabled before they hide it, and put exactly
 * that back on the next call.
 */
namespace Wrenfield.Screenshots;

/// <summary>
/// For pictures of the running program: saves them, lets time stand still, crawl or go on by a few frames, and takes the interface or the stage away.
/// It has to outlive the scenes, since those hold still with the time.
/// </summary>
public class ScreenshotUtility : Component
{
    public enum PlaybackState { Default, Halted, SlowMode }

    const int FingersThatBringTheMenuBack = 4;

    readonly ScreenshotSaveUtility screenshotSaveUtility = new();
    /// <summary>
    /// What Enabled was before hiding, so that things already off stay off when the rest return.
    /// </summary>
    readonly Dictionary<Component, bool> canvasEnabledStates = [], cameraEnabledStates = [];
    PlaybackState playbackState;
    /// <summary>
    /// The pace to go back to: read at creation, and again whenever the default state is left.
    /// </summary>
    float defaultTimeScale, slowModeSpeed = .1f;
    Color uiBackgroundColor = new(.5f, .5f, .5f);
    Camera? uiClearCamera;
    bool areCanvasesEnabled = true, areCamerasEnabled = true, isBlockingDebugButtonCall;
    Routine? active;

    /// <summary>The menu with these tools: it is in no picture.</summary>
    public Canvas? DebugCanvas { get; set; }

    public virtual string PlaybackSpeed => playbackState.ToString();

    /// <summary>Stands where the stage was.</summary>
    [ShowInDebugWindow, FixedAlpha(1)]
    public virtual Color UiBackgroundColor
    {
        get => uiBackgroundColor;
        set
        {
            uiBackgroundColor = value;
            // This camera exists only while the stage is hidden. At other times the colour is kept
            // until ToggleGameVisibility makes one.
            uiClearCamera?.Background = value;
        }
    }

    [ShowInDebugWindow]
    public virtual bool UseAntiAliasing { get; set; } = true;

    [ShowInDebugWindow, Slider(1, 4)]
    public virtual int ScreenshotSizeMultiplier { get; set; } = 1;

    [ShowInDebugWindow]
    public virtual int FrameStepCount { get; set; } = 10;

    [ShowInDebugWindow, Slider(0, 1)]
    public virtual float SlowModeSpeed
    {
        get => slowModeSpeed;
        set
        {
            slowModeSpeed = value;
            // In the other states the value is only stored, and EnableSlowPlayback picks it up
            // later.
            if (playbackState == PlaybackState.SlowMode)
            {
                App.Clock.Pace = value;
            }
        }
    }

    public virtual void CaptureScreenshot() => Run(Capture());

    /// <summary>Stops the time; when it stands already, a few frames pass.</summary>
    public virtual void FreezeStep()
    {
        if (playbackState == PlaybackState.Halted)
        {
            Run(Step());
        }
        else
        {
            EnableFreeze();
        }
    }

    public virtual void EnableSlowPlayback() => SetPlayback(PlaybackState.SlowMode, SlowModeSpeed);
    public virtual void EnableDefaultPlayback() => SetPlayback(PlaybackState.Default, defaultTimeScale);
    public void EnableFreeze() => SetPlayback(PlaybackState.Halted, 0);

    /// <summary>Four fingers or the space bar bring it back.</summary>
    public virtual void ToggleDebugMenuVisibility()
    {
        // While the menu is hidden, further calls are dropped here without the warning that Run
        // would log.
        if (!isBlockingDebugButtonCall)
        {
            Run(HideDebugMenu());
        }
    }

    public virtual void ToggleAppUiVisibility()
    {
        if (areCanvasesEnabled)
        {
            // The menu's own canvases stay, or the way to bring the rest back would vanish with
            // them.
            Hide(App.Scenes.FindAll<Canvas>().Where(canvas => !IsOfDebugMenu(canvas)), canvasEnabledStates);
        }
        else
        {
            Restore(canvasEnabledStates);
        }
        areCanvasesEnabled = !areCanvasesEnabled;
    }

    [ShowInDebugWindow]
    public virtual void DesaturateUiBackgroundColour()
    {
        var (r, g, b, _) = uiBackgroundColor;
        // The weights add up to 1, so white stays white and greys keep their value, while pure red
        // becomes .299.
        float grey = .299f * r + .587f * g + .114f * b;
        UiBackgroundColor = new Color(grey, grey, grey);
    }

    public virtual void ToggleGameVisibility()
    {
        if (areCamerasEnabled)
        {
            // Has to come before the new camera is made, or that one would be found and switched
            // off too.
            Hide(App.Scenes.FindAll<Camera>(), cameraEnabledStates);
            uiClearCamera = new SceneObject("UI Clear Camera").Add<Camera>();
            (uiClearCamera.Background, uiClearCamera.Mask) = (uiBackgroundColor, default);
        }
        else
        {
            Restore(cameraEnabledStates);
            uiClearCamera?.Object.Destroy();
            uiClearCamera = null;
        }
        areCamerasEnabled = !areCamerasEnabled;
    }

    protected override void OnCreate() => defaultTimeScale = App.Clock.Pace;

    /// <summary>Nobody could set the time going again.</summary>
    protected override void OnTeardown()
    {
        // In the default state the pace is not ours, so whatever it is now is left alone.
        if (playbackState != PlaybackState.Default)
        {
            App.Clock.Pace = defaultTimeScale;
        }
    }

    void SetPlayback(PlaybackState state, float pace)
    {
        // Only on leaving the default state. Going from halted to slow would otherwise store 0 as
        // the pace to return to: with 1 at first, halting, slowing and resuming ends at 1.
        if (playbackState == PlaybackState.Default && state != PlaybackState.Default)
        {
            defaultTimeScale = App.Clock.Pace;
        }
        (playbackState, App.Clock.Pace) = (state, pace);
    }

    /// <summary>One at a time: they would put back what another has just changed.</summary>
    void Run(IEnumerator steps)
    {
        if (active is { IsRunning: true })
        {
            Log.Warning("ScreenshotUtility - a routine is already in progress");
            return;
        }
        active = StartRoutine(steps);
    }

    IEnumerator Capture()
    {
        // Only canvases that are on now are listed, and missing ones drop out, so a menu that was
        // hidden before is not switched on at the end.
        Canvas[] ours =
            [.. new[] { DebugCanvas, DebugServiceContainer.Instance?.DebugOverlay.GetRootDebugCanvas() }.OfType<Canvas>()
                .Where(canvas => canvas.Enabled)];
        Array.ForEach(ours, canvas => canvas.Enabled = false);
        // A frame goes by first, so that the picture is drawn without these canvases.
        yield return null;
        // The 0 is raised to 1 by the save utility, which means no finer drawing.
        yield return screenshotSaveUtility.CaptureScreenshot(ScreenshotSizeMultiplier, UseAntiAliasing ? 2 : 0);
        yield return null;
        Array.ForEach(ours, canvas => canvas.Enabled = true);
    }

    /// <summary>
    /// The state stays Halted throughout, so the next FreezeStep steps again. With a FrameStepCount
    /// of 0 or less no frame passes.
    /// </summary>
    IEnumerator Step()
    {
        App.Clock.Pace = defaultTimeScale;
        for (int i = 0; i < FrameStepCount; i++)
        {
            yield return null;
        }
        App.Clock.Pace = 0;
    }

    IEnumerator HideDebugMenu()
    {
        isBlockingDebugButtonCall = true;
        DebugCanvas?.Enabled = false;
        yield return Wait.Until(() => App.Touches.Count >= FingersThatBringTheMenuBack || App.Keys.WasPressed(Key.Space));
        DebugCanvas?.Enabled = true;
        // The flag falls a frame later, so the key press that brings the menu back cannot hide it
        // again at once.
        yield return null;
        isBlockingDebugButtonCall = false;
    }

    /// <summary>
    /// Climbs the parents, so canvases nested in the menu count as well. Without a DebugCanvas the
    /// answer is false.
    /// </summary>
    bool IsOfDebugMenu(Canvas canvas)
    {
        for (var current = canvas.Object; current != null; current = current.Parent)
        {
            if (current == DebugCanvas?.Object)
            {
                return true;
            }
        }
        return false;
    }

    static void Hide(IEnumerable<Component> components, Dictionary<Component, bool> enabledStates)
    {
        // The array fixes the selection before the first component is switched off, since the
        // source may be a lazy query.
        foreach (var component in components.ToArray())
        {
            enabledStates[component] = component.Enabled;
            component.Enabled = false;
        }
    }

    static void Restore(Dictionary<Component, bool> enabledStates)
    {
        // Components destroyed in the meantime, as by a change of scene, are passed over. Clearing
        // then forgets them, so the next Hide starts empty.
        foreach (var (component, wasEnabled) in enabledStates.Where(state => state.Key.IsAlive))
        {
            component.Enabled = wasEnabled;
        }
        enabledStates.Clear();
    }
}
