/*
 * Turns a choice of colour into what the painting engine paints with. The handlers, hooked up by
 * InitColors, write a tap into uiStatusData and set the kind of source through SetPaletteKind;
 * SwitchBrushColor then works out colour and pattern from that state. The dropper takes a detour:
 * a routine changes the engine's tool state a little later, and the picked colour comes back
 * through onDropColor. SwitchBrushColor also reads selectedBrush and the pattern fields, which the
 * tool code sets.
 */
namespace Orvane.Painting;

// where the colour comes from: a palette, the dropper, or the page's own picture
public sealed partial class ColoringMenuController
{
    const string Painting_EyeDropper_Activate = "sfx_color_dropper_tool_activate", Painting_Magic_Activate = "sfx_magic_color_tool_activate";

    /// <summary>Until then the dropper holds the colour in use: switched on and off again it must not leave white paint on white paper.</summary>
    bool hasPickedColor;

    string Painting_EyeDropper_Pick_Color => App.Random.Next(2) == 0 ? "sfx_color_dropper_select_color_01" : "sfx_color_dropper_select_color_02";

    /// <summary>
    /// The theme goes in first, because the indices are stored in the palette of the current theme.
    /// The bag is filled only afterwards, from the finished state. No colour reaches the engine's
    /// layer yet: that happens when InitTools takes up a tool.
    /// </summary>
    void InitColors(ColroingColorSelectBroadcast last)
    {
        var bag = LandscapeColoringBag;
        uiStatusData.CurrentThemeColor = last.ThemeColor;
        uiStatusData.SetPalettedSelectedData(last.MainIndex, last.VariantIndex);
        paintingManager.PaletteName = uiStatusData.GetPaletteSelectedString();
        paintingManager.onDropColor += OnDroupColor;
        bag.Init(scannedPictureLayout);
        bag.InitThemeColorSelected(uiStatusData);
        bag.InitThemeColorToggle(OnThemeSelected);
        bag.InitColorButton(OnMainColorSelected);
        bag.InitVariantButton(OnVariantSelected);
        bag.InitColorDropper(OnDropperToggled);
        bag.InitMagic(OnMagicSelected);
    }

    void OnThemeSelected(ColorType theme)
    {
        uiStatusData.CurrentThemeColor = theme;
        LandscapeColoringBag.SetupUIThemeColor(uiStatusData);
        TakeFromPalette();
    }

    /// <summary>
    /// A variant below 0 changes the crayon and leaves the palette's shade alone.
    /// </summary>
    void OnMainColorSelected(int main, int variant)
    {
        uiStatusData.SetPalettedSelectedData(main, variant);
        TakeFromPalette();
    }

    void OnVariantSelected(int variant)
    {
        uiStatusData.SetPalettedSelectedData(variant);
        TakeFromPalette();
    }

    /// <summary>
    /// The kind must be set before SwitchBrushColor, which would otherwise still take the dropper's
    /// colour or magic.
    /// </summary>
    void TakeFromPalette()
    {
        SystemSFX.Painting_Brush_Select.Play();
        SetPaletteKind(SelectedPaletteKind.Palette);
        SwitchBrushColor();
    }

    void OnMagicSelected()
    {
        audio?.PlaySFX(Painting_Magic_Activate);
        SetPaletteKind(SelectedPaletteKind.Magic);
        SwitchBrushColor();
    }

    void OnDropperToggled(bool on)
    {
        if (on)
        {
            audio?.PlaySFX(Painting_EyeDropper_Activate);
            if (!hasPickedColor)
            {
                HoldInDropper(LandscapeColoringBag.GetCurrentColor(uiStatusData));
            }
            SetPaletteKind(SelectedPaletteKind.Dropper);
        }
        // Switching off doesn't touch the kind: if it is still Dropper, the routine goes on
        // painting with the held colour.
        StartRoutine(waitDropperToggleOn(on));
    }

    /// <summary>The finger that works the dropper's button is gone before the page hears of the change.</summary>
    IEnumerator waitDropperToggleOn(bool on)
    {
        yield return on ? Wait.EndOfFrame : null;
        paintingManager.CurrentToolState = on ? ToolState.ColorDropper : ToolState.Paint;
        if (on)
        {
            paintingManager.CreateRenderTexture();
        }
        else
        {
            SwitchBrushColor();
        }
    }

    /// <summary>
    /// Only holds the colour. The engine's LayerColor follows with the next SwitchBrushColor, which
    /// the routine runs when the dropper goes off.
    /// </summary>
    void OnDroupColor(Color color)
    {
        audio?.PlaySFX(Painting_EyeDropper_Pick_Color);
        hasPickedColor = true;
        HoldInDropper(color);
        LandscapeColoringBag.isColorDropperOn = paintingManager.CurrentToolState == ToolState.ColorDropper;
    }

    /// <summary>
    /// Two copies that must agree: SwitchBrushColor paints with the one in uiStatusData, the bag
    /// has its own.
    /// </summary>
    void HoldInDropper(Color color) => LandscapeColoringBag.DropperColor = uiStatusData.CurrentDropperColor = color;

    void SetPaletteKind(SelectedPaletteKind kind)
    {
        LandscapeColoringBag.ClearOtherSelectedButton(kind);
        // Must precede the next line, since the name is derived from the kind: Palette with the
        // Skin theme gives "Palette_Skin".
        uiStatusData.CurrentSelectedPaletteKind = kind;
        paintingManager.PaletteName = uiStatusData.GetPaletteSelectedString();
    }

    /// <summary>
    /// Colour and pattern follow from the choice alone, whatever was chosen before: on the page, on the tools' tips and on the handles.
    /// </summary>
    void SwitchBrushColor()
    {
        var kind = uiStatusData.CurrentSelectedPaletteKind;
        var color = kind switch
        {
            SelectedPaletteKind.Magic => Color.White,
            SelectedPaletteKind.Dropper => uiStatusData.CurrentDropperColor,
            _ => LandscapeColoringBag.GetCurrentColor(uiStatusData),
        };
        // Magic lays the page's own picture under the brush, untiled, if the tool allows it; any
        // other tool keeps its pattern and paints white. selectedBrush is looked at only for
        // magic, so a tool must have been taken up before then.
        bool magic = kind == SelectedPaletteKind.Magic;
        (paintingManager.SelectedPatternTexture, paintingManager.PatternTextureTiling) =
            magic && selectedBrush!.allowMagicColor ? (BaseArtTexture, 1) : (patternTexture, patternTiling);
        // Swatches have colours of their own, so their layer stays white, while the tools' tips
        // still show the chosen colour.
        paintingManager.LayerColor = uiStatusData.HasSwatches ? Color.White : color;
        LandscapeToolBag.SetAllBrushesColour(magic, color);
        LandscapeColoringBag.UpdateButtonColorImage(uiStatusData);
    }
}
