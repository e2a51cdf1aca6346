namespace Orvane.UI;

/// <summary>Opens the first real scene when the cards of the splash are through.</summary>
public sealed class SplashScreenManager : Component
{
    public SplashScreen splashScreenView = null!;
    public string nextScene = "";

    /// <summary>Covers the wait for something that the program can't begin without.</summary>
    public SceneObject? loadingScreen;

    public static bool IsInternetAvailable() => Network.Reachability != Reachability.None;

    public void ShowLoadingScreen() => loadingScreen?.ActiveSelf = true;
    public void HideLoadingScreen() => loadingScreen?.ActiveSelf = false;
    public void QuitApp() => App.Quit();

    protected override void OnCreate() => splashScreenView.Complete += SplashScreenViewComplete;

    protected override void OnBegin()
    {
        HideLoadingScreen();
        Object.Add<KillSwitch>();
    }

    void SplashScreenViewComplete()
    {
        splashScreenView.Complete -= SplashScreenViewComplete;
        App.Scenes.Load(nextScene);
    }
}
