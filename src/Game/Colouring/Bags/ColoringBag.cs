namespace Orvane.Painting;

/// <summary>
/// Crayons, shades, paint boxes, the magic colour and the dropper; for some tools swatches in their place.
/// It keeps no choice of its own: it tells the menu of every tap and shows what the menu tells it.
/// </summary>
public sealed class ColoringBag : Component
{
    const string Picture = "_Texture";

    /// <summary>The chosen crayon slides out towards the page.</summary>
    const float ChosenCrayonX = -30, CrayonSeconds = .12f;

    /// <summary>On the handle: a plate, and on it the colour or pattern in use; or else the eraser.</summary>
    public Image colorButtonImage = null!, specialButtonImage = null!;
    public SceneObject eraserButtonImage = null!;
    public Texture magic = null!;

    /// <summary>A pattern is cut to the shape of its image, a stamp keeps its own.</summary>
    public Material texture_mat = null!, stamp_mat = null!;

    /// <summary>All that gives way to the swatches.</summary>
    public SceneObject colorPanel = null!;
    public ScrollView patternTextureScrollView = null!;
    public ColorDropperView colorDropperView = null!;
    public SimpleColorButtonView magicButton = null!;
    public ThemeColorToggle themeColorToggle = null!;
    public HideToolBag hideToolBagToggle = null!;
    public ColorButtonView[] colorButtonViews = [], variantColorButtonViews = [];

    ColorButtonView[] textureButtonViews = [];
    ColorManifest colorManifest = null!;
    List<Colors> palette = [];
    Action? magicSelectedCallback;
    Action<bool>? showBagCallback;

    /// <summary>While the eraser is in use: whether the bag was in before.</summary>
    bool? recordShowBag;

    /// <summary>A change is heard like a tap.</summary>
    public bool isColorDropperOn { get => colorDropperView.DropperToggle.IsOn; set => colorDropperView.DropperToggle.IsOn = value; }
    public Color DropperColor { get => colorDropperView.Color.Color; set => colorDropperView.Color.Color = value; }

    SceneObject Swatches => patternTextureScrollView.Content!.Object;

    public void Init(bool scannedPictureLayout)
    {
        colorManifest = ColorManifest.LoadEmbedded();
        magicButton.Object.ActiveSelf = !scannedPictureLayout;
    }

    /// <summary>Opens the paint box that the screen begins with.</summary>
    public void InitThemeColorSelected(ColoringUIStatusData status)
    {
        themeColorToggle.AutoSelect(status.CurrentThemeColor);
        SetupUIThemeColor(status);
    }

    public void InitThemeColorToggle(Action<ColorType> callback) => themeColorToggle.Init(callback);

    /// <param name="callback">Hears the crayon, and the shade that is its own colour: -1 when there is none.</param>
    public void InitColorButton(Action<int, int> callback) => Listen(colorButtonViews, main =>
    {
        SystemSFX.Painting_Color_Select.Play();
        int variant = palette[main].MainColorIndex;
        ShowChoice(main, variant);
        callback(main, variant);
    });

    public void InitVariantButton(Action<int> callback) => Listen(variantColorButtonViews, variant =>
    {
        Mark(variantColorButtonViews, variant);
        callback(variant);
    });

    public void InitColorDropper(Action<bool> callback) => colorDropperView.DropperToggle.Changed.Add(callback);

    public void InitMagic(Action callback)
    {
        magicSelectedCallback = callback;
        magicButton.Clicked.Add(MagicButtonTap);
    }

    public void InitShowBagToggle(Action<bool> callback)
    {
        showBagCallback = callback;
        hideToolBagToggle.Init(callback);
    }

    public void MagicButtonTap()
    {
        magicButton.SelectedImage.ActiveSelf = true;
        magicSelectedCallback?.Invoke();
    }

    /// <summary>The crayons of the chosen palette, with the one that was chosen in it last.</summary>
    public void SetupUIThemeColor(ColoringUIStatusData status)
    {
        palette = colorManifest.ColoringColors[status.CurrentThemeColor];
        Paint(colorButtonViews, palette.Select(colors => colors.MainColor()));
        ShowChoice(status.CurrentMainColorIndex, status.CurrentVariantColorIndex);
    }

    public Color GetCurrentColor(ColoringUIStatusData status) =>
        colorManifest.ColoringColors[status.CurrentThemeColor][status.CurrentMainColorIndex].ColorDatas[status.CurrentVariantColorIndex].SubColor();

    /// <summary>Only one of shade, dropper and magic colour wears the ring.</summary>
    public void ClearOtherSelectedButton(SelectedPaletteKind kind)
    {
        if (kind != SelectedPaletteKind.Palette)
        {
            Mark(variantColorButtonViews, -1);
        }
        if (kind != SelectedPaletteKind.Magic)
        {
            magicButton.SelectedImage.ActiveSelf = false;
        }
        if (kind != SelectedPaletteKind.Dropper)
        {
            isColorDropperOn = false;
            colorDropperView.SelectedImage.ActiveSelf = false;
        }
    }

    public void ShowColorPanel(bool enable) => (colorPanel.ActiveSelf, patternTextureScrollView.Object.ActiveSelf) = (enable, !enable);

    public void SetSwatchGrid(SelectedToolKind toolKind)
    {
        var grid = Swatches.Get<Grid>()!;
        (grid.ConstraintCount, grid.CellSize, grid.Spacing) = toolKind switch
        {
            SelectedToolKind.Pattern => (2, new Vector2(200, 100), new Vector2(20, 20)),
            SelectedToolKind.Stamp => (2, new Vector2(220, 220), new Vector2(10, 10)),
            SelectedToolKind.Glitter => (1, new Vector2(440, 220), new Vector2(10, 30)),
            _ => (grid.ConstraintCount, grid.CellSize, grid.Spacing),
        };
    }

    /// <summary>A swatch for each pattern or stamp, from the top of the list.</summary>
    public void CreatePatternTextureSwatch(Template template, PatternTextureData patternData, Action<int> callback)
    {
        textureButtonViews = [.. patternData.GetPatternTextures().Select(entry =>
        {
            var view = template.Instantiate(Swatches).Get<ColorButtonView>()!;
            view.Object.Name = Path.GetFileName(entry.texturePath);
            view.ColorImage.Material = Showing(view.ColorImage.Material!, patternData.Load(entry.thumbnailPath));
            return view;
        })];
        Listen(textureButtonViews, callback);
        patternTextureScrollView.VerticalPosition = 1;
    }

    public void DestroyPatternTextureSwatch()
    {
        foreach (var view in textureButtonViews)
        {
            view.Object.ActiveSelf = false;         // it is there until the step ends, and the next ones must not make room for it
            view.Object.Destroy();
        }
        textureButtonViews = [];
    }

    public void SetPatternTextureSelected(int index) => Mark(textureButtonViews, index);

    /// <summary>Puts on the handle what the next stroke will paint with.</summary>
    public void UpdateButtonColorImage(ColoringUIStatusData status)
    {
        var tool = status.CurrentSelectedToolKind;
        (specialButtonImage.Color, specialButtonImage.Material) = (tool, status.CurrentSelectedPaletteKind) switch
        {
            (SelectedToolKind.Stamp, _) => (Color.White, Showing(stamp_mat, status.CurrentPatternTexture)),
            (SelectedToolKind.Pattern or SelectedToolKind.Glitter, _) => (Color.White, Showing(texture_mat, status.CurrentPatternTexture)),
            (_, SelectedPaletteKind.Magic) => (Color.White, Showing(stamp_mat, magic)),
            (_, SelectedPaletteKind.Dropper) => (status.CurrentDropperColor, null),
            _ => (GetCurrentColor(status), null),
        };
        eraserButtonImage.ActiveSelf = tool == SelectedToolKind.Eraser;
        colorButtonImage.Object.ActiveSelf = specialButtonImage.Object.ActiveSelf = tool != SelectedToolKind.Eraser;
    }

    /// <summary>The eraser needs no colour: the bag goes away, and comes back with the next tool if it was there before.</summary>
    public void EraserEnable(bool isEnable)
    {
        if (isEnable)
        {
            recordShowBag ??= hideToolBagToggle.IsShown;
            if (hideToolBagToggle.IsShown)
            {
                hideToolBagToggle.OnHide();
            }
            else
            {
                showBagCallback?.Invoke(false);         // heard all the same
            }
            return;
        }
        if (recordShowBag == true)
        {
            hideToolBagToggle.OnShow();
        }
        recordShowBag = null;
    }

    void ShowChoice(int main, int variant)
    {
        foreach (var (index, crayon) in colorButtonViews.Index())
        {
            App.Tweens.Kill(crayon.Transform);
            crayon.Object.Rect.SlideToX(index == main ? ChosenCrayonX : 0, CrayonSeconds);
        }
        Mark(colorButtonViews, main);
        Paint(variantColorButtonViews, palette[main].ColorDatas.Select(shade => shade.SubColor()));
        Mark(variantColorButtonViews, variant);
    }

    static void Listen(ColorButtonView[] views, Action<int> tapped)
    {
        foreach (var (index, view) in views.Index())
        {
            view.Clicked.Add(() => tapped(index));
        }
    }

    static void Mark(ColorButtonView[] views, int chosen)
    {
        foreach (var (index, view) in views.Index())
        {
            view.SelectedImage.ActiveSelf = index == chosen;
        }
    }

    static void Paint(ColorButtonView[] views, IEnumerable<Color> colors)
    {
        foreach (var (view, color) in views.Zip(colors))
        {
            view.ColorImage.Color = color;
        }
    }

    static Material Showing(Material material, Texture? picture)
    {
        var copy = material.Copy();
        copy.Properties.Set(Picture, picture);
        return copy;
    }
}
