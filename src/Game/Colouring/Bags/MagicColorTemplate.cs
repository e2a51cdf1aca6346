namespace Orvane.Painting;

/// <summary>The colour that is right for each part of a page.</summary>
public sealed class MagicColorTemplate
{
    public Texture? rainbowSprite;
}
