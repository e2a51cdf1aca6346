namespace Orvane.Painting;

/// <summary>How a box of colours looks: its colours, and the light and shadow that lie on each of them.</summary>
public sealed class ColorTemplates
{
    public List<SolidColorTemplate> Colors = [];
    public MagicColorTemplate? MagicColor;
    public Texture? LightOverlayImage;
    public Texture? ColorShadows;
    public Texture? BaseColorShadows;
}
