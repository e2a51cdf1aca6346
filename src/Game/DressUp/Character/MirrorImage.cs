namespace Orvane.DressUp;

/// <summary>A part of the character in the mirror, in colours. So its sticker will look.</summary>
public sealed class MirrorImage : Component
{
    public PaintedPart _colorImage = null!;
    public Image _lineImage = null!;

    public void Show(Texture? colours, Texture? lines, Texture? mask, Area range)
    {
        _lineImage.Texture = lines;
        _colorImage.Show(colours, mask, range);
        Object.ActiveSelf = true;
    }

    public void Clear()
    {
        _colorImage.Material = null;
        _lineImage.Texture = null;
        Object.ActiveSelf = false;
    }
}
