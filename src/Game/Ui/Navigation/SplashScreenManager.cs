namespace Orvane.UI;

/// <summary>Opens the first real scene when the cards of the splash are through.</summary>
public sealed class SplashScreenManager : Component
{
    public SplashScreen splashScreenView = null!;
    public string nextScene = "";

    protected override void OnCreate() => splashScreenView.Complete += SplashScreenViewComplete;

    protected override void OnBegin() => Object.Add<KillSwitch>();

    void SplashScreenViewComplete()
    {
        splashScreenView.Complete -= SplashScreenViewComplete;
        App.Scenes.Load(nextScene);
    }
}
