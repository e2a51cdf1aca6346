/*
 * Runs the debug window and its tabs. Create loads the window, OnBegin registers the default
 * factories and providers and starts counting errors, and Show builds the tabs and selects the
 * first. A tab's view exists only while the tab is selected: SelectTab destroys the old view and
 * creates the new one under the root of the current form. The full and the windowed form share the
 * buttons in tabViewControllers and differ in their roots. Providers and factories are only stored
 * when added, and come into view when the tabs are next built.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow.UI;

/// <summary>
/// A window into the running program, with a tab for the log, for facts, for annotated members and for any object. It covers the screen or
/// stands on it as a smaller one; a button with the number of errors opens it. It stays while scenes change.
/// </summary>
public sealed class DebugOverlay : Component, IDebugOverlay
{
    const int MostShownNotifications = 99;

    public Template tabButtonTemplate = null!;
    public List<object> defaultViewFactories = [], defaultCustomViewFactories = [];
    public Canvas rootCanvas = null!;
    public Text notificationCountLabel = null!;
    public SceneObject notificationRoot = null!, overlayRoot = null!, compactOverlayRoot = null!,
        tabContent = null!, viewRoot = null!, compactViewRoot = null!;
    public LayoutGroup consoleButtonLayoutGroup = null!;

    readonly IDataProvider[] defaultDataProviders = [new AppDetailsMemberProvider(), new SceneDebugMemberProvider(), new StaticDebugMemberProvider()];
    readonly List<IEngineMemberViewFactory> viewFactories = [];
    readonly List<IDataProvider> dataProviders = [];
    readonly List<IEngineCustomViewFactory> customViewFactories = [];
    readonly List<TabViewController> tabViewControllers = [];
    ILogHistory? history;
    int notificationCount;

    /// <summary>
    /// Keeps its value while the window is closed, so the next Show opens in the form chosen last.
    /// </summary>
    public bool IsWindowed { get; private set; }

    SceneObject ActiveViewRoot => IsWindowed ? compactViewRoot : viewRoot;
    SceneObject ActiveRoot => IsWindowed ? compactOverlayRoot : overlayRoot;
    /// <summary>
    /// Whether the window is open is read from the two roots, with no flag that could disagree with
    /// them.
    /// </summary>
    bool IsShown => overlayRoot.ActiveSelf || compactOverlayRoot.ActiveSelf;

    public static DebugOverlay Create(int canvasSortingOrder)
    {
        // A missing asset ends here with a clear exception, not with a null further on.
        var made = (App.Current.Assets.Load<Template>("Wrenfield/DebugWindowView")
            ?? throw new FileNotFoundException("there is no 'Wrenfield/DebugWindowView'")).Instantiate();
        var overlay = made.Get<DebugOverlay>()!;
        overlay.rootCanvas.Order = canvasSortingOrder;
        made.KeepAcrossScenes();
        return overlay;
    }

    public void Show()
    {
        ClearActiveTab();
        // Has to come before RebuildTabs, which makes no tabs while both roots are off.
        ActiveRoot.ActiveSelf = true;
        RebuildTabs();
    }

    public void Hide()
    {
        // Closing also sets the error count back to zero, as ClearUI does both.
        ClearUI();
        overlayRoot.ActiveSelf = compactOverlayRoot.ActiveSelf = false;
    }

    public void SetIconAlignment(IconAlignment iconAlignment) => consoleButtonLayoutGroup.Alignment = iconAlignment switch
    {
        IconAlignment.UpperLeft => Alignment.TopLeft,
        IconAlignment.UpperCentre => Alignment.Top,
        IconAlignment.UpperRight => Alignment.TopRight,
        IconAlignment.MiddleLeft => Alignment.Left,
        IconAlignment.MiddleRight => Alignment.Right,
        IconAlignment.LowerLeft => Alignment.BottomLeft,
        IconAlignment.LowerCentre => Alignment.Bottom,
        IconAlignment.LowerRight => Alignment.BottomRight,
        _ => throw new ArgumentOutOfRangeException(nameof(iconAlignment)),
    };

    /// <summary>
    /// Passes typeof(T), the type at the call, not instance.GetType(): the attribute makes the
    /// trimmer keep members for T, and says nothing about a derived type.
    /// </summary>
    public void AddObjectInstanceAsTab<[DynamicallyAccessedMembers(MemberBindingFlags.Shown)] T>(T instance, string? title = null) where T : class =>
        AddViewForDataProvider(new InstanceDataProvider(instance, typeof(T), title));

    public void RemoveObjectInstanceTab(object instance)
    {
        // Compares by reference, so another object that is merely equal keeps its tab. Only the
        // first match goes: an object added twice needs two calls, and an unknown one changes
        // nothing.
        if (dataProviders.Find(provider => provider is InstanceDataProvider shown && ReferenceEquals(shown.Instance, instance)) is { } found)
        {
            RemoveViewForDataProvider(found);
        }
    }

    public void AddViewForDataProvider(IDataProvider dataProvider) => dataProviders.Add(dataProvider);
    public void RemoveViewForDataProvider(IDataProvider dataProvider) => dataProviders.Remove(dataProvider);
    public void AddViewFactory(IEngineMemberViewFactory viewFactory) => viewFactories.Add(viewFactory);
    public Canvas GetRootDebugCanvas() => rootCanvas;

    [ShowInDebugWindow]
    public void DestroyDebugOverlay() => Object.Destroy();

    // for the window's buttons
    public void ShowFull() => SetIsWindowed(false);
    public void ShowWindowed() => SetIsWindowed(true);

    /// <summary>What is shown moves to the other form.</summary>
    public void SetIsWindowed(bool isWindowed)
    {
        // Read before the roots are switched. For a closed window only the form is noted, and
        // nothing is opened.
        bool wasShown = IsShown;
        IsWindowed = isWindowed;
        if (!wasShown)
        {
            return;
        }
        overlayRoot.ActiveSelf = !isWindowed;
        compactOverlayRoot.ActiveSelf = isWindowed;
        // An open window has no tabs if there was nothing to show at the last build. Something may
        // have been added since, so it is tried again.
        if (tabViewControllers.Count == 0)
        {
            RebuildTabs();
            return;
        }
        // Selecting the active tab again is what moves it: its view is destroyed under the old
        // root and created under the new one. If no tab is active, the first one is taken.
        SelectTab(tabViewControllers.Find(tab => tab.IsActive) ?? tabViewControllers[0]);
    }

    internal void SelectTab(TabViewController tabViewController)
    {
        // Goes first so that two views never stand in the root together. It also means that a
        // click on the active tab builds its view anew.
        ClearActiveTab();
        tabViewController.CreateView(ActiveViewRoot);
    }

    public void ClearNotifications()
    {
        notificationCount = 0;
        notificationRoot.ActiveSelf = false;
    }

    public void ClearUI()
    {
        RemoveTabs();
        ClearNotifications();
    }

    protected override void OnBegin()
    {
        ClearNotifications();
        customViewFactories.AddRange(Take<IEngineCustomViewFactory>(defaultCustomViewFactories));
        foreach (var factory in Take<IEngineMemberViewFactory>(defaultViewFactories))
        {
            AddViewFactory(factory);
        }
        foreach (var provider in defaultDataProviders)
        {
            AddViewForDataProvider(provider);
        }
        // Kept in a field so that OnTeardown leaves the same history that was joined here,
        // whatever the container holds by then. Without a container there is no history, and
        // errors aren't counted.
        history = DebugServiceContainer.Instance?.LogHistory;
        history?.LogReceived += CountError;
    }

    protected override void OnTeardown() => history?.LogReceived -= CountError;

    static IEnumerable<T> Take<T>(List<object> assets) where T : class
    {
        // Entries of the wrong type, null included, are logged and left out, and the rest are
        // used. As the method has no yield, the logging happens at the call and doesn't wait for
        // someone to go through the result.
        foreach (object asset in assets.Where(asset => asset is not T))
        {
            Log.Error($"{asset} does not implement {typeof(T).Name}");
        }
        return assets.OfType<T>();
    }

    void CountError(LogMessage message)
    {
        if (message.IsErrorType)
        {
            notificationCount++;
            notificationRoot.ActiveSelf = true;
            // The 98th error shows "98", and from the 99th on the label stays at "+99" while the
            // count itself goes on.
            notificationCountLabel.Value = notificationCount < MostShownNotifications ? $"{notificationCount}" : $"+{MostShownNotifications}";
        }
    }

    void RebuildTabs()
    {
        // Old tabs go even if the window turns out to be closed, so a rebuild never adds to
        // earlier ones.
        RemoveTabs();
        if (!IsShown)
        {
            return;
        }
        // Custom views come before the providers, so the first of them, if there is one, is the
        // tab that opens.
        foreach (var factory in customViewFactories)
        {
            AddTab(factory.Title, button => new CustomTabViewController(factory, button));
        }
        foreach (var provider in dataProviders)
        {
            // A provider that can't be shown costs only its own tab. Factories are searched in the
            // order they were added and the first that fits is taken, so a later one for the same
            // providers isn't reached.
            if (provider is not IMemberCollectionProvider members)
            {
                Log.Error($"Cannot create view for {provider.GetType()}, currently only {nameof(IMemberCollectionProvider)} providers are supported.");
            }
            else if (viewFactories.Find(factory => factory.DataProviderType.IsInstanceOfType(provider)) is { } factory)
            {
                AddTab(provider.Title, button => new MemberTabViewController(members, factory, button));
            }
            else
            {
                Log.Error($"No view provider matching data provider {provider.Title}");
            }
        }
        if (tabViewControllers.Count > 0)
        {
            SelectTab(tabViewControllers[0]);
        }
        else
        {
            Log.Warning("No tabs to show!");
        }
    }

    /// <summary>
    /// The order is fixed by what each step needs: the controller is made from the button, and the
    /// click handler needs the controller.
    /// </summary>
    void AddTab(string title, Func<TabButton, TabViewController> make)
    {
        var button = tabButtonTemplate.Instantiate(tabContent).Get<TabButton>()!;
        button.Setup(title);
        var tab = make(button);
        button.OnClick.Add(() => SelectTab(tab));
        tabViewControllers.Add(tab);
    }

    void ClearActiveTab()
    {
        // DestroyView must not add or remove tabs, as the list is being gone through here.
        foreach (var tab in tabViewControllers.Where(tab => tab.IsActive))
        {
            tab.DestroyView();
        }
    }

    void RemoveTabs()
    {
        // Views go first, while their controllers are still in the list; after the Clear below
        // nothing here could reach them.
        ClearActiveTab();
        foreach (var tab in tabViewControllers)
        {
            tab.TabButton.OnClick.Clear();
            // Switched off as well, so the button is out of sight even if its destruction takes
            // effect later.
            tab.TabButton.Object.ActiveSelf = false;
            tab.TabButton.Object.Destroy();
        }
        tabViewControllers.Clear();
    }
}
