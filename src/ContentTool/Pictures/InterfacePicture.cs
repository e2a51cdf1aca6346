using System.Text;

namespace ContentTool;

/// <summary>
/// "pictures/NAME.svg" becomes the texture "Pictures/NAME", a pixel for each unit of the drawing. Its attribute data-border says how much
/// at the left, bottom, right and top keeps its size when the picture is stretched.
/// </summary>
static class InterfacePicture
{
    public static IEnumerable<Product> Make(Source source, string folder)
    {
        var drawing = new Drawing(source);
        using var bitmap = drawing.Render((int)MathF.Round(drawing.Box.Width), (int)MathF.Round(drawing.Box.Height));
        yield return new Product($"{folder}/{source.Name}.png", PngFile.Encode(bitmap));
        if (drawing["data-border"] is { } border)
        {
            _ = drawing.Numbers("data-border") is [_, _, _, _] ? 0
                : throw source.Error(drawing.Xml.Root, "data-border is four numbers: left, bottom, right, top");
            yield return new Product($"{folder}/{source.Name}.border.txt", Encoding.UTF8.GetBytes(border));
        }
    }
}
