/*
 * Keeps a shade as text, which SubColor parses anew on each call.
 */
namespace Orvane.Data;

/// <summary>A shade.</summary>
public sealed class ColorData
{
    public string ColorHex = "";

    public Color SubColor() => Colors.Parse(ColorHex);
}
