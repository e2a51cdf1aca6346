namespace Orvane.Painting;

/// <summary>A tool's button: the tool as it lies in its slot, and as it is raised when chosen. Its tip has the colour in use.</summary>
public sealed class BrushView : Component
{
    public SceneObject resting = null!, chosen = null!;
    public Image BrushIconImage = null!, ColourPaletteImage = null!;
    public Image SelectedImage = null!, ColourPaletteImageSelected = null!;

    Texture? fill, magicFill;

    public void Show(LayerDescriptor tool)
    {
        Object.Name = tool.name.Replace(" ", "");
        BrushIconImage.Texture = SelectedImage.Texture = tool.Icon;
        (fill, magicFill) = (tool.ColourFill, tool.TrueColourFill);
        ColourPaletteImage.Object.ActiveSelf = ColourPaletteImageSelected.Object.ActiveSelf = tool.showColourSelected;
    }

    public void SetSelected(bool selected) => (chosen.ActiveSelf, resting.ActiveSelf) = (selected, !selected);

    public void SetMagicButton(bool magic) => ColourPaletteImage.Texture = ColourPaletteImageSelected.Texture = magic ? magicFill : fill;

    public void Tint(Color colour) => ColourPaletteImage.Color = ColourPaletteImageSelected.Color = colour;
}
