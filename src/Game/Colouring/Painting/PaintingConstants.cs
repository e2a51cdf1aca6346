namespace Orvane.Painting;

public static class PaintingConstants
{
    /// <summary>Bounds of the page's side in pixels.</summary>
    public const int minTextureSize = 1024, maxTextureSize = 2048;

    /// <summary>Tools are measured in thousandths of the page's side.</summary>
    public const float imageUnitSize = 1000, oneOverImageUnitSize = 0.001f;
}
