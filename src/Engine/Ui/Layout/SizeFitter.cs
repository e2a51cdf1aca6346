namespace Engine;

/// <summary>Makes its rectangle as large as the contents like it: a text, a picture or a layout group.</summary>
public sealed class SizeFitter : LayoutPart
{
    bool fitsWidth, fitsHeight;

    public bool FitsWidth { get => fitsWidth; set => Change(ref fitsWidth, value); }
    public bool FitsHeight { get => fitsHeight; set => Change(ref fitsHeight, value); }

    internal bool Fits(int axis) => axis == 0 ? fitsWidth : fitsHeight;
}
