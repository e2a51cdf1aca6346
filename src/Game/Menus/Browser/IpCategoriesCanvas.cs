/*
 * Supplies the shared filter grid with franchise buttons, made without a limit, and hands a chosen
 * key on as the middle of three filters, leaving the other two empty.
 */
namespace Orvane.Menus;

/// <summary>The faces of all franchises.</summary>
public sealed class IpCategoriesCanvas : FilterGridCanvas
{
    protected override Vector2 AlternativeGridSize => new(200, 200);
    protected override float SlideSeconds => 1;

    protected override List<IPButton> InitializeCategories(SceneObject ipButtonContainer) => _filter.InitializeIpFilter(ipButtonContainer);
    protected override void SetupFilters(string key) => _canvasController.SetupFilters("", key, "");
}
