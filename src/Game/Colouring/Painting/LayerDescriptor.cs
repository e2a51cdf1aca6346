namespace Orvane.Painting;

/// <summary>A tool of the colouring screen: how it draws, how it looks in its panel and how it sounds.</summary>
public sealed class LayerDescriptor
{
    public string name { get; set; } = "";
    public Texture? defaultIcon { get; set; }
    public Texture? selectedIcon { get; set; }
    public Texture? trueColourIcon { get; set; }
    public Texture? trueColourIconSelected { get; set; }
    public Texture? toolButtonIcon { get; set; }
    public Texture? toolButtonIconColourFill { get; set; }
    public Texture? trueColourToolButtonIcon { get; set; }
    public LayerData layerData { get; set; } = new();
    public PatternTextureData? patternTextureData { get; set; }

    /// <summary>Can it paint in the page's own colours?</summary>
    public bool allowMagicColor { get; set; } = true;

    /// <summary>Keeps within the lines when it is taken up.</summary>
    public bool isColorInsideLines { get; set; } = true;
    public bool showColourSelected { get; set; } = true;
    public Texture? colourFill { get; set; }
    public Texture? colourFillSelected { get; set; }

    /// <summary>Sounds instead of the usual ones, when not empty.</summary>
    public string customSelectSFX { get; set; } = "";
    public string customColorSelectSFX { get; set; } = "";

    /// <summary>A copy that the menu may change; the pictures of the tool button stay with the original.</summary>
    public static LayerDescriptor CreateClone(LayerDescriptor toClone) => new()
    {
        name = toClone.name,
        defaultIcon = toClone.defaultIcon,
        selectedIcon = toClone.selectedIcon,
        layerData = toClone.layerData with { },
        patternTextureData = toClone.patternTextureData,
        allowMagicColor = toClone.allowMagicColor,
        isColorInsideLines = toClone.isColorInsideLines,
        showColourSelected = toClone.showColourSelected,
        colourFill = toClone.colourFill,
        colourFillSelected = toClone.colourFillSelected,
        customSelectSFX = toClone.customSelectSFX,
        customColorSelectSFX = toClone.customColorSelectSFX,
    };
}

/// <summary>All tools, in the order of their panel.</summary>
public sealed class LayerDescriptorCollection
{
    public LayerDescriptor[] Layers { get; set; } = [];
}
