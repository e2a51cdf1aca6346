namespace Orvane.Menus;

/// <summary>Makes a row of packs with pictures of its own, for a place where those of <see cref="FilterController"/> don't fit.</summary>
public sealed class IPFilterController : Component
{
    const string GraphicsPath = "Sprites/buttons/ip/ip_button_";

    public Template _ipTemplate = null!;

    ColoringPackSO _coloringPack = new();
    ColoringPageSO _coloringPages = new();

    /// <param name="limit">So many, then a button that stands for all the others.</param>
    public List<IPButton> InitializeFilter(SceneObject parent, int? limit = null) =>
        FilterRow.Make(parent, _ipTemplate, GraphicsPath, FilterRow.KeysOf(_coloringPack, _coloringPages), limit);

    protected override void OnCreate() => (_coloringPack, _coloringPages) = (ColoringPackSO.Load(), ColoringPageSO.Load());
}
