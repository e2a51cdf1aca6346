namespace Orvane.DressUp;

/// <summary>A part of the character in the mirror: in the child's colours, and until there are any in those that it was drawn with.</summary>
public sealed class MirrorImage : Component
{
    public PaintedPart _colorImage = null!;
    public Image _lineImage = null!;

    /// <summary>Colours that come late must not end up on the next thing.</summary>
    int round;

    public async void Show(IRuntimeStickerData page, Texture? colours, Texture? lines, Texture? mask, Area range)
    {
        int mine = ++round;
        colours ??= await page.LoadLater<Texture>(page.EmbeddedColorPath);
        if (mine == round && IsAlive)
        {
            _lineImage.Texture = lines;
            _colorImage.Show(colours, mask, range);
            Object.ActiveSelf = true;
        }
    }

    public void Clear()
    {
        round++;
        _colorImage.Material = null;
        _lineImage.Texture = null;
        Object.ActiveSelf = false;
    }
}
