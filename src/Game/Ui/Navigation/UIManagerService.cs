namespace Orvane.UI;

/// <summary>
/// The only way from scene to scene. Who opens another one first queues what that scene needs, and the way back, on the channels
/// of the records beside this class.
/// </summary>
public sealed class UIManagerService : Singleton<UIManagerService>, IHardwareButtonListener
{
    readonly Stack<Transition> transitions = new();
    List<string>? scenesInBuild;

    /// <summary>What was asked for last.</summary>
    SceneLoad? next;

    /// <summary>A scene can be left in its very first steps, before the curtain has opened on it: then the next change opens it.</summary>
    int crossFadesUnderWay;

    /// <summary>Covers everything and catches all fingers while a scene comes.</summary>
    SceneObject? transitionImage;
    Curtain? curtain;
    bool stickLoadingView;
    SceneObject? skipBtn;

    public event Action? SkipButtonPressed;

    bool IsOnTheWay => next is { IsDone: false };

    /// <summary>Another scene is on its way, or isn't ready yet behind the curtain.</summary>
    public bool IsLeaving => IsOnTheWay || stickLoadingView;

    /// <summary>Nothing can be seen yet of a scene that has come.</summary>
    public bool IsCurtainClosed => curtain is { IsClosed: true };

    /// <summary>A scene by its plain name. One that isn't there is logged, and everything stays as it is.</summary>
    public void Show(string targetName, UITransition transition)
    {
        if (!SceneExists(targetName))
        {
            Log.Error($"The Scene [{targetName}] does not exist");
            scenesInBuild!.ForEach(name => Log.Error("- " + name));
            return;
        }
        transitions.Push(new Transition(App.Scenes.Active.Name, transition));
        Open(targetName, transition);
    }

    /// <summary>The very first scene, which nobody goes back to, doesn't count.</summary>
    public bool SceneExists(string sceneName)
    {
        scenesInBuild ??= [.. App.Scenes.BuildList.Skip(1)];
        return scenesInBuild.Contains(sceneName);
    }

    /// <summary>Back to the scene from which the last one was opened; from the first one out of the program.</summary>
    public void BackButton()
    {
        if (IsOnTheWay)
        {
            return;
        }
        PlaysetSaveManager.Instance.EndPlayset();
        if (transitions.TryPop(out var last))
        {
            Open(last.target, last.transition);
        }
        else if (App.Scenes.Active.Name.Contains(SceneNames.MainMenu))
        {
            Log.Detail("Exit App!");
            App.Quit();
        }
        else
        {
            Show(SceneNames.MainMenu, UITransition.DefaultCrossFade);
        }
    }

    /// <summary>The curtain stays closed, for a scene that goes on preparing after it has come.</summary>
    public void ShowLoadingView()
    {
        Log.Detail("ShowLoadingView::true");
        stickLoadingView = true;
        MoveCurtain();
    }

    public void DismissLoadingView()
    {
        stickLoadingView = false;
        MoveCurtain();
    }

    public void ShowSkipButton() => skipBtn?.ActiveSelf = true;
    public void HideSkipButton() => skipBtn?.ActiveSelf = false;

    /// <summary>Takes all marked pictures and texts out of sight, for films and photographs.</summary>
    [CheatCommand("UI")]
    public void DisableUI() => SwitchMarked(false);

    [CheatCommand("UI")]
    public void EnableUI() => SwitchMarked(true);

    protected override void OnInitialize()
    {
        base.OnInitialize();
        GetService<IHardwareButtonService>()?.IsHeldBack = () => IsLeaving;         // the old panels would queue their way back twice
        Make("Templates/BackButtonUI");
        transitionImage = App.Scenes.FindObject("TransitionPanel");
        curtain = transitionImage?.Get<Curtain>();
        transitionImage?.ActiveSelf = false;
        skipBtn = Make("Templates/SkipButtonUI");
        skipBtn?.GetBelow<Button>(inactive: true)?.Clicked.Add(SkipButton);
        HideSkipButton();
    }

    protected override void OnBegin() => CheatConsoleService.Register(this);

    void Open(string targetName, UITransition transition)
    {
        next = App.Scenes.Load(targetName);
        App.Touches.CancelAll();        // the scene has saved: fingers that are down already would go on working behind the curtain
        if (transition.type != UITransitionType.Quick)
        {
            StartRoutine(CrossFadeDown(transition.transitionTime, next));
        }
    }

    /// <summary>The old scene is there until nothing of it can be seen any more.</summary>
    IEnumerator CrossFadeDown(float duration, SceneLoad? load)
    {
        crossFadesUnderWay++;
        MoveCurtain();
        if (load != null && curtain != null)
        {
            load.AllowActivation = false;
            yield return Wait.Until(() => curtain.IsClosed);
            load.AllowActivation = true;
        }
        yield return load;
        StartRoutine(CrossFadeUp(duration));
    }

    /// <summary>
    /// A step later nothing knows the old scene any more. Nothing is drawn before the new one has all its pictures: the curtain opens on one that stands.
    /// </summary>
    IEnumerator CrossFadeUp(float duration)
    {
        yield return null;
        if (crossFadesUnderWay == 1)
        {
            QualityControl.CleanUpMemory();
            yield return null;
        }
        if (--crossFadesUnderWay == 0)
        {
            Log.Detail("ShowLoadingView::false");
            MoveCurtain();
        }
    }

    /// <summary>The curtain is closed for as long as anything needs it.</summary>
    void MoveCurtain() => transitionImage?.ActiveSelf = crossFadesUnderWay > 0 || stickLoadingView;

    void SkipButton() => SkipButtonPressed?.Invoke();

    SceneObject? Make(string template)
    {
        var made = App.Assets.Load<Template>(template)?.Instantiate(Object);
        if (made == null)
        {
            Log.Error($"UIManagerService::OnInitialize - there is no template '{template}'");
        }
        return made;
    }

    void SwitchMarked(bool on)
    {
        foreach (var marker in App.Scenes.FindAll<UIHideItemFromCheat>())
        {
            marker.Object.Get<Graphic>()?.Enabled = on;
        }
    }

    /// <summary>Where a scene was opened from, and how.</summary>
    readonly record struct Transition(string target, UITransition transition);
}
