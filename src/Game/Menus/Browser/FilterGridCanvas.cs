namespace Orvane.Menus;

/// <summary>All filters of one kind on a screen of their own. Each leads to its pages.</summary>
public abstract class FilterGridCanvas : HubScreen
{
    public FilterController _filter = null!;
    public FillingGrid _gridLayout = null!;
    public RectTransform _categoryContainer = null!;
    public ScrollView ipButtonScrollRect = null!;

    /// <summary>How far the grid is scrolled when it is shown next, 0 to 1. After that it begins at its start again.</summary>
    public float ipMenuTargetPos;

    protected abstract Vector2 AlternativeGridSize { get; }
    protected abstract float SlideSeconds { get; }

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        var ipButtonContainer = _gridLayout.Object;
        if (ipButtonContainer.Children.Count == 0)
        {
            InitializeCategories(ipButtonContainer).ForEach(button => button.Object.Get<Button>()!.Clicked.Add(() =>
            {
                SystemSFX.UI_Button_Press_V2.Play();
                OnIPButton(button);
            }));
        }
        _gridLayout.Hold(ipButtonContainer.Children.Count, AlternativeGridSize);
        StartRoutine(GoToMenuPosition());
        SystemSFX.UI_Panel_Items_Appear.Play();
        SlideIn(_categoryContainer, FromBelow, SlideSeconds);
    }

    public void OnIPButton(IPButton button)
    {
        SetupFilters(button.IPFilterName);
        _canvasController.ShowSubmenuMenu(UIMenuStates.MenuState.MainColoringPageSelectMenu);
    }

    /// <summary>Opens a filter by its name, as a tap would. A name without a button changes nothing.</summary>
    public void OnIPButton(string IPFilterName)
    {
        if (_gridLayout.Object.GetAllBelow<IPButton>(inactive: true).FirstOrDefault(button => button.IPFilterName == IPFilterName) is { } button)
        {
            OnIPButton(button);
        }
    }

    /// <summary>Opens a filter and remembers where the grid stands when the child comes back from it.</summary>
    public virtual void SetMenuPosition(string targetIPButtonFilterName, float ipTargetMenuPos)
    {
        OnIPButton(targetIPButtonFilterName);
        ipMenuTargetPos = ipTargetMenuPos;
    }

    protected abstract List<IPButton> InitializeCategories(SceneObject ipButtonContainer);

    /// <summary>Tells the page grid what to list.</summary>
    protected abstract void SetupFilters(string key);

    /// <summary>Before the buttons are laid out there is nothing to scroll.</summary>
    IEnumerator GoToMenuPosition()
    {
        ipButtonScrollRect.NormalizedPosition = Vector2.Zero;
        yield return Wait.EndOfFrame;
        ipButtonScrollRect.HorizontalPosition = ipMenuTargetPos;
        ipMenuTargetPos = 0;
    }
}
