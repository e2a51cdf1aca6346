/*
 * Supplies the shared filter grid with pack buttons and hands a chosen key on as the first of
 * three filters, leaving the other two empty.
 */
namespace Orvane.Menus;

/// <summary>The boxes of all packs.</summary>
public sealed class PackCategoriesCanvas : FilterGridCanvas
{
    protected override Vector2 AlternativeGridSize => new(250, 125);
    protected override float SlideSeconds => .75f;

    /// <param name="targetIPButtonFilterName">Empty for the pack of all pages that wait to be coloured.</param>
    public override void SetMenuPosition(string targetIPButtonFilterName, float ipTargetMenuPos) =>
        base.SetMenuPosition(targetIPButtonFilterName == "" ? UIController.NewUncoloredPages : targetIPButtonFilterName, ipTargetMenuPos);

    protected override List<IPButton> InitializeCategories(SceneObject ipButtonContainer)
    {
        var buttons = _filter.InitializeCategoryFilter(ipButtonContainer);
        // Needs the finished buttons, since each call takes a button's object together with its
        // key, as on the start screen.
        buttons.ForEach(button => UIController.ColoringPageNewlySelectedCount(button.Object, button.IPFilterName));
        return buttons;
    }

    protected override void SetupFilters(string key) => _canvasController.SetupFilters(key, "", "");
}
