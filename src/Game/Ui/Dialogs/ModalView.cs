namespace Orvane.UI;

/// <summary>What all dialogs share: each has the back key while it is open, and closes once.</summary>
public abstract class ModalView : Component, IHardwareButtonListener
{
    const float SecondsUntilNextScreen = 1;

    public Vector2 landscapeReferenceResolution = new(1024, 1024);

    bool isBackButtonListener, isClosed;

    /// <summary>Somebody has to answer or to read one.</summary>
    public static bool AwaitsAnswer => App.Current.Scenes.FindAll<ModalView>().Any(view => view.IsForFamily);

    /// <summary>Or does it only cover a wait?</summary>
    protected virtual bool IsForFamily => true;

    public virtual bool CanGoBack => true;

    public abstract void BackButton();

    public void OnOrientationChange() =>
        Object.GetBelow<Canvas>()?.Reference = UIOrientationSetup.isPortrait ? App.Screen.Size : landscapeReferenceResolution;

    public void RegisterHardwareButtonListener()
    {
        if (!isBackButtonListener && !isClosed && GetService<IHardwareButtonService>() is { } backKey)
        {
            backKey.PushListener(this);
            isBackButtonListener = true;
        }
    }

    public void UnregisterHardwareButtonListener()
    {
        if (isBackButtonListener)
        {
            isBackButtonListener = false;
            BackKey.Release(this);
        }
    }

    /// <summary>The back key goes first, so that <paramref name="report"/> can open the next dialog.</summary>
    protected void Close(Action? report)
    {
        if (isClosed)
        {
            return;     // two fingers on two answers
        }
        isClosed = true;
        UnregisterHardwareButtonListener();
        Object.GetBelow<DialogSign>()?.Leave();
        Object.Destroy();
        report?.Invoke();
    }

    protected override void OnCreate()
    {
        App.Scenes.SceneUnloaded += OnSceneUnloaded;
        OnOrientationChange();
    }

    protected override void OnTeardown() => App.Scenes.SceneUnloaded -= OnSceneUnloaded;

    /// <summary>The stack of the back key is emptied with each scene. A dialog that outlives one takes its place again, over the next screen.</summary>
    void OnSceneUnloaded(Scene scene)
    {
        if (isBackButtonListener)
        {
            isBackButtonListener = false;
            CallLater(RegisterHardwareButtonListener, SecondsUntilNextScreen);
        }
    }
}
