namespace Orvane.Painting;

/// <summary>What the child has chosen. Each palette keeps its own crayon and shade.</summary>
public sealed class ColoringUIStatusData
{
    readonly Dictionary<ColorType, PaletteSelectedData> PalettedSelectedDatas = new()
    {
        [ColorType.Classic] = new(),
        [ColorType.Skin] = new(),
        [ColorType.Dralinna] = new(),
        [ColorType.Nature] = new(),
    };

    public SelectedPaletteKind CurrentSelectedPaletteKind { get; set; }
    public ColorType CurrentThemeColor { get; set; } = ColorType.Classic;
    public Color CurrentDropperColor { get; set; } = Color.White;
    public SelectedToolKind CurrentSelectedToolKind { get; set; }
    public int CurrentBrushIndex { get; set; }

    /// <summary>From 0, the tool's smallest size, to 1.</summary>
    public float CurrentBrushScale { get; set; } = .5f;

    /// <summary>The small picture of the pattern or stamp.</summary>
    public Texture? CurrentPatternTexture { get; set; }

    public int CurrentMainColorIndex => Selected.MainIndex;
    public int CurrentVariantColorIndex => Selected.VariantIndex;

    /// <summary>Patterns, glitter and stamps bring their own colours.</summary>
    public bool HasSwatches => CurrentSelectedToolKind is SelectedToolKind.Pattern or SelectedToolKind.Glitter or SelectedToolKind.Stamp;

    PaletteSelectedData Selected => PalettedSelectedDatas[CurrentThemeColor];

    /// <param name="variant">Below 0 the shade stays as it is.</param>
    public void SetPalettedSelectedData(int main, int variant)
    {
        Selected.MainIndex = main;
        if (variant >= 0)
        {
            Selected.VariantIndex = variant;
        }
    }

    public void SetPalettedSelectedData(int variant) => Selected.VariantIndex = variant;

    /// <summary>Where the colour comes from, as analytics call it.</summary>
    public string GetPaletteSelectedString() => CurrentSelectedPaletteKind switch
    {
        SelectedPaletteKind.Palette => "Palette_" + CurrentThemeColor,
        SelectedPaletteKind.Dropper => "EyeDropper",
        SelectedPaletteKind.Magic => "MagicTrueColor",
        _ => "None",
    };

    /// <summary>Back to the first crayon of the first palette.</summary>
    public void ResetColor()
    {
        CurrentSelectedPaletteKind = SelectedPaletteKind.Palette;
        CurrentThemeColor = ColorType.Classic;
        PalettedSelectedDatas[ColorType.Classic] = new();
    }

    /// <summary>Leaves the choice for the next page.</summary>
    public void RecordLastSelectColor() =>
        MessagingManager.Instance.QueueMessage(ColroingColorSelectBroadcast.channel, new ColroingColorSelectBroadcast
        {
            PaletteKind = CurrentSelectedPaletteKind,
            ThemeColor = CurrentThemeColor,
            MainIndex = CurrentMainColorIndex,
            VariantIndex = CurrentVariantColorIndex,
            brushIndex = CurrentBrushIndex,
            brushScale = CurrentBrushScale,
        });
}
