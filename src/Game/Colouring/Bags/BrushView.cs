namespace Orvane.Painting;

/// <summary>A tool's button: the tool as it lies in its slot, and as it is raised when chosen. Its tip has the colour in use.</summary>
public sealed class BrushView : Component
{
    public SceneObject resting = null!, chosen = null!;
    public Image BrushIconImage = null!, ColourPaletteImage = null!;
    public Image SelectedImage = null!, ColourPaletteImageSelected = null!;

    LayerDescriptor tool = null!;

    public void Show(LayerDescriptor descriptor)
    {
        tool = descriptor;
        Object.Name = tool.name.Replace(" ", "");
        BrushIconImage.Texture = tool.defaultIcon;
        SelectedImage.Texture = tool.selectedIcon;
        ColourPaletteImage.Enabled = ColourPaletteImageSelected.Enabled = tool.showColourSelected;
    }

    public void SetSelected(bool selected) => (chosen.ActiveSelf, resting.ActiveSelf) = (selected, !selected);

    public void SetMagicButton(bool magic)
    {
        ColourPaletteImage.Texture = magic ? tool.trueColourIcon : tool.colourFill;
        ColourPaletteImageSelected.Texture = magic ? tool.trueColourIconSelected : tool.colourFillSelected;
    }

    public void Tint(Color colour) => ColourPaletteImage.Color = ColourPaletteImageSelected.Color = colour;
}
