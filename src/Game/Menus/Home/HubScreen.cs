namespace Orvane.Menus;

/// <summary>One of the screens between which the hub changes.</summary>
public abstract class HubScreen : MenuController
{
    protected static readonly Vector2 FromTheRight = new(4000, 0), FromBelow = new(0, -2000);

    public MainMenuCanvas _canvasController = null!;

    /// <summary>Then nothing rolls in: the curtain opens on a stage that stands.</summary>
    internal static bool IsCovered => GetService<UIManagerService>() is { IsCurtainClosed: true };

    /// <summary>Its pages are listed anew with every showing; meanwhile the next screen can use their memory.</summary>
    public override void HideMenu(float transitionTime)
    {
        Object.GetBelow<PageList>()?.ScrollRect.CleanContent();
        base.HideMenu(transitionTime);
    }

    public override void BackButton() => _canvasController.OnBackButton();

    /// <summary>Takes the numbers of new pages away from all buttons of the hub, until they are made anew.</summary>
    public void ClearExistingSymbols()
    {
        foreach (var badge in _canvasController.Object.GetAllBelow<StickerSelectIndicator>(inactive: true).ToList())
        {
            badge.Object.Destroy();
        }
    }

    /// <summary>Brings a block from outside the stage to its place.</summary>
    protected static Tween SlideIn(RectTransform block, Vector2 from, float seconds)
    {
        App.Current.Tweens.Kill(block);
        block.AnchoredPosition = from;
        return block.SlideTo(Vector2.Zero, IsCovered ? 0 : seconds).With(Ease.InOutCubic);
    }

    /// <summary>On to the page grid, with one of its filters.</summary>
    protected void ShowPages(string category = "", string characterGroup = "", string brand = "")
    {
        SystemSFX.UI_Button_Press_V2.Play();
        _canvasController.SetupFilters(category, characterGroup, brand);
        _canvasController.ShowSubmenuMenu(UIMenuStates.MenuState.MainColoringPageSelectMenu);
    }
}
