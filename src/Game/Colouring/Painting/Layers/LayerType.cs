namespace Orvane.Painting;

public enum LayerType
{
    Brush = 0,
    Stamp = 1,
    Eraser = 2,
    FillTool = 3,

    /// <summary>Never asked for: a brush is masked when the child paints within the lines.</summary>
    MaskedBrush = 4,
    Glitter = 5,
}
