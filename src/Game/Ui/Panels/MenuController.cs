namespace Orvane.UI;

/// <summary>
/// A panel: a part of a screen that comes and goes. While it is shown it has the back key, unless another one came after it.
/// </summary>
public abstract class MenuController : Component, IHardwareButtonListener
{
    /// <summary>How often it was shown and not hidden again.</summary>
    protected int menuShownCount;

    public string screenViewName = "UNNAMED_MENU";
    public string screenViewClass = "UNNAMED_MENU_CLASS";

    /// <summary>Off: while it is shown the screen keeps the name of the panel before.</summary>
    public bool screenViewUpdateGlobalState = true;
    public bool screenViewAnalytics = true;

    bool isHiding;

    /// <summary>The panel that was shown last, as analytics call it.</summary>
    public static string CurrentScreenViewName { get; private set; } = "";
    public static string CurrentScreenViewClass { get; set; } = "";

    /// <param name="transitionTime">Seconds, for panels that move.</param>
    public virtual void ShowMenu(float transitionTime)
    {
        if (isHiding)
        {
            HideSceneObject();      // it comes back while it is still going: it begins anew, and nothing takes it away later
        }
        if (screenViewUpdateGlobalState)
        {
            CurrentScreenViewName = screenViewName;
            CurrentScreenViewClass = screenViewClass;
        }
        if (screenViewAnalytics)
        {
            LogScreenView();
        }
        ShowSceneObject();
        BackKey.Take(this);
        menuShownCount++;
    }

    public virtual void LogScreenView() => GetService<AnalyticsService>()?.LogScreenView(screenViewName, screenViewClass);

    /// <summary>Gives the back key away now and goes after some seconds.</summary>
    public virtual void HideMenu(float transitionTime)
    {
        isHiding = true;
        CallLater(HideSceneObject, transitionTime);
        BackKey.Release(this);
        menuShownCount--;
    }

    public virtual bool CanGoBack => App.Scenes.Find<CanvasController>() is not { IsOnTheWay: true };

    public virtual void BackButton() { }

    /// <summary>A tap on a banner of this panel.</summary>
    public virtual void FeaturedPress(FeaturedContentType type, string category, string sceneName) { }

    public void ShowSceneObject() => Object.ActiveSelf = true;

    public void HideSceneObject()
    {
        isHiding = false;
        CancelCalls(HideSceneObject);
        Object.ActiveSelf = false;
    }

    /// <summary>On or off without further ado: the back key and the analytics don't hear of it.</summary>
    public void InstantEnable() => ShowSceneObject();
    public void InstantDisable() => HideSceneObject();
}
