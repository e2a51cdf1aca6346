/*
 * Holds one colour of a ColorTemplates box and prints as that colour.
 */
namespace Orvane.Painting;

public sealed class SolidColorTemplate
{
    public Color Color;

    public override string ToString() => Color.ToString();
}
