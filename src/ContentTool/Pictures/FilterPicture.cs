namespace ContentTool;

/// <summary>The drawing of a pack, a franchise or a brand: a picture like any other, and one twice as large for the browsers' grids.</summary>
static class FilterPicture
{
    /// <param name="prefix">What stands before the drawing's name in the path of the picture.</param>
    public static Func<Source, IEnumerable<Product>> Below(string prefix) => source =>
    {
        var drawing = new Drawing(source);
        using var bitmap = drawing.Render((int)(2 * drawing.Box.Width), (int)(2 * drawing.Box.Height));
        return [new Product($"{prefix}{Path.GetFileName(source.Name)}.png", PngFile.Encode(bitmap)), .. InterfacePicture.Make(source, "Pictures")];
    };
}
