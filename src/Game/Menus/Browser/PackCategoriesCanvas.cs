using System.Numerics;
using Orvane.UI.Common;

namespace Orvane.Menus;

/// <summary>The boxes of all packs.</summary>
public sealed class PackCategoriesCanvas : FilterGridCanvas
{
    protected override Vector2 AlternativeGridSize => new(250, 125);
    protected override float SlideSeconds => .75f;

    public override void OnIPButton(IPButton button) => ShowPages(category: button.IPFilterName);

    protected override List<IPButton> InitializeCategories(SceneObject ipButtonContainer)
    {
        var buttons = _filter.InitializeCategoryFilter(ipButtonContainer);
        buttons.ForEach(button => UIController.ColoringPageNewlySelectedCount(button.Object, button.IPFilterName));
        return buttons;
    }
}
