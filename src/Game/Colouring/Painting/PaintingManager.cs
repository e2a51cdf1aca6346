namespace Orvane.Painting;

/// <summary>
/// The painting engine of the colouring scene: the page as textures on the GPU, the chosen tool, and the gesture that is
/// being painted. Everything else about a page happens round it.
/// </summary>
public sealed partial class PaintingManager : Component
{
    /// <summary>By then the page has landed and the tools have come in.</summary>
    const float SecondsToSettle = .8f;

    /// <summary>A worker needs less for the mask of a page.</summary>
    const float SecondsToUnpack = .1f;

    /// <summary>The sheet, a unit wide and high; its materials lay lines and glitter over the paint.</summary>
    public PageRenderer canvasRenderer { get; set; } = null!;
    public SpriteRenderer? shadowRenderer { get; set; }
    public Camera paintingCamera { get; set; } = null!;
    public ClearAllPopupController? clearAllPopup { get; set; }

    Sparkles sparkles = null!;
    UndoHistory history = null!;
    PageView view = null!;
    LayerFactory? layerFactory;
    Routine? touchRoutine;
    float drawMovementPixelThreshold;
    bool isDressup, isDroppingColor;

    /// <summary>The regions of a page that is cut out: clear beside the figure.</summary>
    Texture? figure;
    Color lastDropColor = Color.White;
    Texture? dropperColorTexture;

    /// <summary>The state of the page that it shows.</summary>
    int dropperVersion;

    /// <summary>The page as painted.</summary>
    public RenderTexture CanvasTexture { get; private set; } = null!;

    /// <summary>Where it glitters.</summary>
    public RenderTexture SparklesTexture => sparkles.Texture;

    /// <summary>A copy of the page that layers may smear on their way to it.</summary>
    public RenderTexture MaskingTexture { get; private set; } = null!;

    // what new layers are made with; the menu sets it
    public LayerData SelectedLayerData { get; set; } = new();
    public Color LayerColor { get; set; } = Color.Black;
    public Texture? SelectedPatternTexture { get; set; }
    public float PatternTextureTiling { get; set; } = 1;
    public bool ColorInTheLines { get; set; }
    public bool stampRotateRandom { get; set; }
    public string BrushName { get; set; } = "";
    public string PaletteName { get; set; } = "";
    public ToolState CurrentToolState { get; set; }

    /// <summary>Off: the page stays as it is, whatever fingers and buttons ask for.</summary>
    public bool AcceptsGestures { get; set; } = true;

    /// <summary>A finger is at it.</summary>
    public bool IsPainting => touchRoutine is { IsRunning: true };

    /// <summary>A gesture was understood that a hint waits for.</summary>
    public event Action<IColoringCommand>? CommandProcessed;

    /// <summary>The dropper's finger was lifted over this colour.</summary>
    public event Action<Color>? onDropColor;

    public bool CanUndo => history.CanUndo;
    public bool CanRedo => history.CanRedo;

    protected override void OnCreate()
    {
        ServiceContainer.AddServiceForActiveSceneDuration(this);
        int userTextureSize = Math.Clamp(App.Screen.Height, PaintingConstants.minTextureSize, PaintingConstants.maxTextureSize);
        CanvasTexture = new RenderTexture(App.Gpu, userTextureSize, userTextureSize);
        MaskingTexture = new RenderTexture(App.Gpu, userTextureSize, userTextureSize);
        sparkles = new Sparkles(new RenderTexture(App.Gpu, userTextureSize / 2, userTextureSize / 2));
        sparkles.Clear();
        history = new UndoHistory(CanvasTexture, MaskingTexture, sparkles);
        view = new PageView(paintingCamera, canvasRenderer);
        canvasRenderer.Texture = CanvasTexture;
        drawMovementPixelThreshold = MovementThreshold(App.Screen.Dpi);
    }

    protected override void OnBegin()
    {
        IsTutorial = !Tutorial.Instance.IsFinished();
        App.Touches.MultiTouch = true;
        view.SetCameraSize();
        App.Screen.Resized += OnOrientationChange;
    }

    protected override void OnTeardown()
    {
        App.Screen.Resized -= OnOrientationChange;
        foreach (var texture in (ReadOnlySpan<Texture?>)[CanvasTexture, MaskingTexture, SparklesTexture, dropperColorTexture])
        {
            texture?.Dispose();
        }
        history.Dispose();
    }

    /// <summary>A white page, before anything is known of it.</summary>
    public void ClearCanvas()
    {
        CanvasTexture.Clear(Color.White);
        sparkles.Clear();
    }

    public void Init(PaintingSceneInputData data)
    {
        layerFactory = LayerFactory.Create(data.fillMaskTexture, MaskingTexture, sparkles);
        Log.Detail(data.userInputTexture is { } earlier
            ? $"[PaintingManager::Init] paintingData.userInputTexture = {earlier} - {earlier.Width}x{earlier.Height}"
            : "[PaintingManager::Init] paintingData.userInputTexture is null");
        CanvasTexture.Copy(data.userInputTexture);
        MaskingTexture.Copy(CanvasTexture);
        sparkles.Clear();
        history.Begin();
        isDressup = data.isDressUp;
        var page = canvasRenderer.Overrides;
        page.Set("_LineArt", data.lineArtTexture);
        var silhouette = data.enableMask ? data.maskArtTexture : null;
        figure = data.enableMask ? data.fillMaskTexture : null;
        page.Set("_Mask", silhouette);
        shadowRenderer?.Own.Properties.Set("_Mask", silhouette);
        page.Set("_SparkleMask", SparklesTexture);
        if (data.enableCameraOverride)
        {
            SetCameraSettings(data.cameraReposition, data.cameraZoom, data.range);
        }
        CallLater(() => data.fillMaskTexture?.Unpack(), SecondsToSettle - SecondsToUnpack);
        CallLater(Rehearse, SecondsToSettle);
    }

    public void SetCameraSettings(Vector2 position, float zoom, Area part = default) => view.Place(position, zoom, part);

    /// <summary>Another part of the page lies under the finger now: a stroke that went on would run there across the page.</summary>
    public void OnOrientationChange()
    {
        BreakOff();
        view.SetCameraSize();
    }

    public Vector2 ScreenToCanvasCoordinates(Vector2 position) => view.ScreenToCanvas(position);

    /// <returns>null when the tool can't paint here.</returns>
    public ILayer? CreateDrawLayer() =>
        !AcceptsGestures ? null : layerFactory?.CreateLayer(SelectedLayerData, SelectedPatternTexture, PatternTextureTiling, LayerColor,
        CanvasTexture.Height, ColorInTheLines, stampRotateRandom, isDressup);

    public void AddLayerToUndo(ILayer layer) => history.Add(layer);

    public void Undo()
    {
        if (AcceptsGestures)
        {
            history.Undo();
        }
    }

    public void Redo()
    {
        if (AcceptsGestures)
        {
            history.Redo();
        }
    }

    /// <summary>Draws what the layer has got since it was last drawn.</summary>
    public void DrawLayer(ILayer layer)
    {
        MaskingTexture.Begin();
        layer.PredrawLayerUpdates();
        MaskingTexture.End();
        CanvasTexture.Begin();
        layer.DrawLayerUpdates();
        CanvasTexture.End();
    }

    /// <summary>Clears the page as a stroke that can be undone. The first time a popup explains it, and closing that clears.</summary>
    public void ClearAll()
    {
        if (!AcceptsGestures)
        {
            return;
        }
        if (clearAllPopup is { HasDisplayedClearAllPopup: false } popup)
        {
            popup.HasDisplayedClearAllPopup = true;
            popup.Show(ClearAll);
            return;
        }
        const float wholePage = 1_000_000;
        var eraser = new LayerData { layerType = LayerType.Eraser, size = wholePage, pressureModifier = 1 };
        if (layerFactory?.CreateLayer(eraser, null, 1, Color.White, CanvasTexture.Height,
            colorInTheLines: false, stampRotate: false, isDressup: false) is { } layer)
        {
            AddLayerToUndo(layer);
            layer.AddPoint(new PointData(ScreenToCanvasCoordinates(App.Screen.Size / 2), 1));
            DrawLayer(layer);
            Settle();
        }
    }

    /// <summary>For a page on which there is nothing to clear: only explains, and only the first time.</summary>
    public void ClearAllIncomplete()
    {
        if (clearAllPopup is { HasDisplayedClearAllPopup: false } popup)
        {
            popup.HasDisplayedClearAllPopup = true;
            popup.Show(null);
        }
    }

    /// <summary>Takes the picture that the dropper reads its colours from.</summary>
    public void CreateRenderTexture()
    {
        dropperColorTexture?.Dispose();
        dropperColorTexture = CanvasTexture.Read();
        dropperVersion = CanvasTexture.Version;
    }

    protected override void OnTick()
    {
        if (IsTutorial)
        {
            return;
        }
        if (CurrentToolState == ToolState.ColorDropper)
        {
            DropColor();
            return;
        }
        if (!AcceptsGestures || IsPainting)
        {
            return;
        }
        foreach (var finger in App.Touches.Current)
        {
            if (finger.Phase == FingerPhase.Began && !App.Ui.IsPointerOverUi(finger.Id))
            {
                touchRoutine = StartRoutine(new PaintingGesture(this, view, drawMovementPixelThreshold).DoGesture(finger));
                return;
            }
        }
    }

    protected override void OnLateTick() => view.Sparkle(sparkles.Glitter);

    protected override void OnFocusChanged(bool focused)
    {
        if (!focused)
        {
            BreakOff();
        }
    }

    /// <summary>The gesture ends where it is; what lies below the next one must not keep its smears.</summary>
    void BreakOff()
    {
        if (IsPainting)
        {
            StopRoutines();
            Settle();
        }
    }

    internal void UsedToolEvent()
    {
        var used = new AnalyticsEvent("tool_used");
        used.Add("tool_name", BrushName);
        used.Add("palette", PaletteName);
        GetService<AnalyticsService>()?.Send(used);
    }

    internal void Tell(IColoringCommand command) => CommandProcessed?.Invoke(command);
    internal bool IsInHistory(ILayer layer) => history.IsNewest(layer);

    /// <summary>The mat is no region of the picture: what keeps to one can't begin there.</summary>
    internal bool IsOnMat(Vector2 place) => figure is { } regions
        && layerFactory?.KeepsToRegion(SelectedLayerData.layerType, ColorInTheLines, isDressup) == true
        && regions.GetPixel((int)(place.X * regions.Width), (int)(place.Y * regions.Height)).A == 0;

    /// <summary>After every gesture: the next one begins from the page as it is.</summary>
    internal void Settle()
    {
        MaskingTexture.Copy(CanvasTexture);
        history.UpdateUndoList();
    }

    /// <summary>Fingers that move further than this mean to draw.</summary>
    internal static float MovementThreshold(float dpi) =>
        dpi == 0 ? 10 : float.IsPositiveInfinity(dpi) ? 1 : MathF.Max(1, MathF.Truncate(dpi / 210 * 10));

    /// <summary>
    /// The first dab has to wait for its pictures and its shaders. So an invisible one is set while nothing moves and nobody paints.
    /// </summary>
    void Rehearse()
    {
        if (touchRoutine == null && SelectedLayerData.layerType == LayerType.Brush
            && layerFactory?.CreateLayer(SelectedLayerData, SelectedPatternTexture,
            PatternTextureTiling, Color.Clear, CanvasTexture.Height, ColorInTheLines, stampRotate: false, isDressup) is { } layer)
        {
            layer.AddPoint(new PointData(new Vector2(.5f), 1));
            DrawLayer(layer);
        }
    }

    void DropColor()
    {
        if (App.Touches.Count > 0)
        {
            var finger = App.Touches.Current[0];
            var place = ScreenToCanvasCoordinates(finger.Position);
            if (!App.Ui.IsPointerOverUi(finger.Id) && dropperColorTexture != null && new Area(0, 0, 1, 1).Contains(place))
            {
                if (dropperVersion != CanvasTexture.Version)
                {
                    CreateRenderTexture();      // the buttons for undoing and clearing work while the dropper waits
                }
                var colors = dropperColorTexture;
                lastDropColor = colors.GetPixel((int)(place.X * colors.Width), (int)(place.Y * colors.Height));
                isDroppingColor = true;
            }
        }
        else if (isDroppingColor)
        {
            CurrentToolState = ToolState.Paint;
            isDroppingColor = false;
            onDropColor?.Invoke(lastDropColor);
            lastDropColor = Color.White;
        }
    }
}
