namespace Orvane.DressUp;

/// <summary>The button of one of the four kinds of things to wear. The chosen one stands higher and has a light face.</summary>
public sealed class DressKindToggle : Component
{
    public DressKind Kind;
    public Image _indicatorIcon = null!;
    public SceneObject _selectedIndicator = null!;

    /// <summary>Tints the wardrobe while its things are listed.</summary>
    public Color baseColor = Color.White;

    public void SetIcons(Texture? sprite) => _indicatorIcon.Texture = sprite;
    public void SetSelected(bool flag) => _selectedIndicator.ActiveSelf = flag;
}
