namespace Orvane.Painting;

/// <summary>A tool of the colouring screen: how it draws, how it looks in its panel and how it sounds.</summary>
public sealed class LayerDescriptor : IChecked
{
    public string name { get; set; } = "";

    /// <summary>Its picture in "Pictures/Colouring". Beside it lie those of a tip that takes the colour: "-fill" in white, and "-magic".</summary>
    public string icon { get; set; } = "";
    public LayerData layerData { get; set; } = new();
    public PatternTextureData? patternTextureData { get; set; }

    /// <summary>Can it paint in the page's own colours?</summary>
    public bool allowMagicColor { get; set; } = true;

    /// <summary>Keeps within the lines when it is taken up.</summary>
    public bool isColorInsideLines { get; set; } = true;

    /// <summary>Its tip takes the colour in use.</summary>
    public bool showColourSelected { get; set; } = true;

    /// <summary>Sounds instead of the usual ones, when not empty.</summary>
    public string customSelectSFX { get; set; } = "";
    public string customColorSelectSFX { get; set; } = "";

    public Texture? Icon => Picture("");
    public Texture? ColourFill => showColourSelected ? Picture("-fill") : null;
    public Texture? TrueColourFill => showColourSelected ? Picture("-magic") : null;

    public IEnumerable<string?> Problems(Assets content) =>
        from part in showColourSelected ? ["", "-fill", "-magic"] : (string[])[""] select content.Missing<Texture>(PathOf(part));

    Texture? Picture(string part) => App.Current.Assets.Load<Texture>(PathOf(part));
    string PathOf(string part) => $"Pictures/Colouring/{icon}{part}";
}

/// <summary>All tools, in the order of their panel.</summary>
public sealed class LayerDescriptorCollection : IChecked
{
    /// <summary>Under them lie the sizes.</summary>
    const int MostTools = 10;

    public LayerDescriptor[] Layers { get; set; } = [];

    public IEnumerable<string?> Problems(Assets content) =>
        [Layers.Length > MostTools ? $"the panel has room for {MostTools} tools, not for {Layers.Length}" : null];
}
