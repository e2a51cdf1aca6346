using Orvane.Audio;
using Orvane.UI;
using Orvane.UI.Common;
using static Orvane.Menus.MenuServices;
using static Orvane.UI.UIMenuStates;

namespace Orvane.Menus;

/// <summary>Where colouring begins: banners, faces and boxes that lead to pages, and some pages that wait on the stage.</summary>
public sealed class MainColoringCanvas : HubScreen
{
    const int IpDisplayLimit = 14, CategoryDisplayLimit = 12;

    public FilterController _filterController = null!;
    public SceneObject _ipContentParent = null!;
    public SceneObject _categoriesContentParent = null!;

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        if (_ipContentParent.Children.Count == 0)
        {
            PopulateIpButtons();
            PopulateCategoryButtons();
        }
    }

    public override void FeaturedPress(FeaturedContentType type, string category, string sceneName)
    {
        switch (type)
        {
            case FeaturedContentType.IPFilter:
                ShowPages(characterGroup: category);
                break;
            case FeaturedContentType.CategoryFilter:
                ShowPages(category: category);
                break;
            case FeaturedContentType.BrandFilter:
                ShowPages(brand: category);
                break;
            default:
                Sound(SystemSFX.UI_Button_Press_V2);
                break;
        }
    }

    public void OnIpFilterButton(IPButton button)
    {
        ReportTap("characterIcons_" + button.IPFilterName);
        ShowPages(characterGroup: button.IPFilterName);
    }

    public void OnCategoryButton(IPButton button)
    {
        ReportTap("IPIcons_" + button.IPFilterName);
        ShowPages(category: button.IPFilterName);
    }

    public void OnIpMoreButton() => Open(MenuState.MainIpCategoriesMenu);
    public void OnCategoryMoreButton() => Open(MenuState.MainPackCategoriesMenu);

    static void Wire(List<IPButton> row, Action<IPButton> filter, Action more)
    {
        foreach (var button in row)
        {
            button.Object.Get<Button>()!.Clicked.Add(button == row[^1] ? more : () => filter(button));
        }
    }

    void PopulateIpButtons() => Wire(_filterController.InitializeIpFilter(_ipContentParent, IpDisplayLimit), OnIpFilterButton, OnIpMoreButton);

    void PopulateCategoryButtons()
    {
        var row = _filterController.InitializeCategoryFilter(_categoriesContentParent, CategoryDisplayLimit);
        row.ForEach(button => UIController.ColoringPageNewlySelectedCount(button.Object, button.IPFilterName));
        Wire(row, OnCategoryButton, OnCategoryMoreButton);
    }

    void Open(MenuState screen)
    {
        Sound(SystemSFX.UI_Button_Press_V2);
        _canvasController.ShowSubmenuMenu(screen);
    }
}
