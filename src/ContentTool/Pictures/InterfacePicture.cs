namespace ContentTool;

/// <summary>"pictures/NAME.svg" becomes the texture "Pictures/NAME", a pixel for each unit of the drawing.</summary>
static class InterfacePicture
{
    public static IEnumerable<Product> Make(Source source)
    {
        var drawing = new Drawing(source);
        using var bitmap = drawing.Render((int)MathF.Round(drawing.Box.Width), (int)MathF.Round(drawing.Box.Height));
        yield return new Product($"Pictures/{source.Name}.png", PngFile.Encode(bitmap));
    }
}
