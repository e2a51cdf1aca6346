namespace Wrenfield.Core;

/// <summary>Plays the splash until it ends or the child touches anything, then opens the next scene.</summary>
public sealed class AnimatedSplashScreenController : Component
{
    public AnimatedSplash _animatedSplash = null!;
    public float _splashDuration = 3.5f;
    public string _nextScene = "";

    /// <summary>Covers the scene until the splash begins.</summary>
    public SceneObject? _loadingScreen;

    bool hasUserSkipped;

    protected override void OnBegin()
    {
        _animatedSplash.Play();
        StartRoutine(Timer());
        _loadingScreen?.ActiveSelf = false;
        Object.Add<KillSwitch>();
    }

    public void QuitApp() => App.Quit();

    protected override void OnTick() => hasUserSkipped |= App.Keys.AnyDown;

    IEnumerator Timer()
    {
        for (float time = 0; time < _splashDuration && !hasUserSkipped; time += App.Clock.Delta)
        {
            yield return null;
        }
        _animatedSplash.StopAndFadeOut(1);
        yield return Wait.Seconds(1.5f);
        App.Scenes.Load(_nextScene);
    }
}
