using System.Reactive;

namespace Orvane.Debugging;

/// <summary>What testers can open wherever they are in a staging build, by the panel of commands. Nothing of it exists before.</summary>
public sealed class TesterTools
{
    public const int LogHistoryLength = 200, CanvasSortingOrder = 100;

    /// <summary>The window into the running program.</summary>
    [CheatCommand("Tools")]
    public static void ToolsWindow()
    {
        if (DebugServiceContainer.Instance is not DebugService service)
        {
            DebugServiceContainer.Create(service = new DebugService(LogHistoryLength, CanvasSortingOrder));
        }
        var overlay = (Component)service.DebugOverlay;
        overlay.CallLater(service.DebugOverlay.Show);       // it first has to find its tabs
    }

    [CheatCommand("Tools")]
    public static void Screenshots()
    {
        if (App.Current.Scenes.Find<ScreenshotMenu>() == null)
        {
            App.Current.Assets.Load<Template>("Wrenfield/ScreenshotMenu")?.Instantiate().KeepAcrossScenes();
        }
    }

    /// <summary>Looks in this scene for fields that were forgotten.</summary>
    [CheatCommand("Tools")]
    public static void CheckScene()
    {
        var invalid = new List<Component>();
        Wrenfield.AssetValidation.Utilities.IsActiveSceneValid(invalid, logErrors: true);
        Log.Info($"{invalid.Count} components of '{App.Current.Scenes.Active.Name}' are not valid");
    }

    [CheatCommand("Tools")]
    public static void SendSupportLog() => SendSupportLog(answer => Log.Info($"Support log: {answer}"));

    [CheatCommand("Time")]
    public static void SetPace(float pace) => App.Current.Clock.Pace = Math.Clamp(pace, 0, 1);

    [CheatCommand("Time")]
    public static void NormalPace() => SetPace(1);

    /// <param name="answered">Hears whether it has arrived, or why not.</param>
    public static void SendSupportLog(Action<string> answered)
    {
        var service = FileSystemService.Instance;
        service.CallLater(() => service.UploadBugReport().Subscribe(Observer.Create<bool>(_ => answered("Sent"), error => answered(error.Message))));     // at the first call it has yet to begin
    }
}
