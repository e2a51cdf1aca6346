namespace Orvane.Painting;

/// <summary>The tools in two columns and the three sizes. It only shows; what a tap means is the menu's business.</summary>
public sealed class ToolBag : Component
{
    /// <summary>So many tools lie in the left column.</summary>
    const int LANSCAPE_BRUSH_MAX = 7;

    /// <summary>The tool on the handle, and its tip.</summary>
    public Image toolButtonImage = null!, toolButtonColourFillImage = null!;
    public SceneObject LeftBrushBag = null!, RightBrushBag = null!;
    public SceneObject sizeTogglesParent = null!;

    /// <summary>Small, medium, large. The face of each is a dot of paint.</summary>
    public Toggle[] sizeToggles = [];

    /// <summary>The dots' colour while the colour is magic.</summary>
    public Color trueColourToggle = Color.White;
    public HideToolBag hideToolBagToggle = null!;

    readonly List<BrushView> brushViews = [];

    public int CurrentBrushIndex { get; private set; }

    /// <param name="callback">Hears the number of the tool that is tapped.</param>
    public void InitBrushesSwatch(LayerDescriptor[] tools, Template brushViewTemplate, Action<int> callback)
    {
        foreach (var (index, tool) in tools.Index())
        {
            var button = brushViewTemplate.Instantiate(index < LANSCAPE_BRUSH_MAX ? LeftBrushBag : RightBrushBag);
            button.Get<Button>()!.Clicked.Add(() => callback(index));
            brushViews.Add(button.Get<BrushView>()!);
            brushViews[index].Show(tool);
        }
    }

    public void InitShowBagToggle(Action<bool> callback) => hideToolBagToggle.Init(callback);

    public void SetBrushSelected(int index)
    {
        CurrentBrushIndex = index;
        for (int i = 0; i < brushViews.Count; i++)
        {
            brushViews[i].SetSelected(i == index);
        }
    }

    /// <summary>Fetches the patterns of a tool while its button shows how far they are. A tap after that selects it.</summary>
    public void DownloadToolBundle(string bundleId, int index)
    {
        Log.Detail("DownloadToolBundle::" + bundleId);
        var view = brushViews[index].Object.GetBelow<IAssetBundleDownloadController>(inactive: true);
        if (view is { IsDownloading: true })
        {
            return;
        }
        GetService<IAssetManager>()?.DownloadAssetBundleAsync(bundleId);
        view?.Object.ActiveSelf = true;
        view?.SetDownloadAssetBundleName(bundleId, hasAddonScene: false);
    }

    public void DisableBrush(int index) => brushViews.ElementAtOrDefault(index)?.Object.ActiveSelf = false;

    public void SetAllBrushesColour(bool magic, Color colour)
    {
        foreach (var view in brushViews)
        {
            view.SetMagicButton(magic);
            view.Tint(colour);
        }
        UpdateToolSizeColour(magic ? trueColourToggle : colour);
        SetToolButtonImage(brushViews[CurrentBrushIndex]);
    }

    /// <summary>Tells nobody: the child hasn't chosen this size.</summary>
    public void SetToolSizeActive(bool isActive, float size)
    {
        sizeTogglesParent.ActiveSelf = isActive;
        for (int i = 0; i < sizeToggles.Length; i++)
        {
            sizeToggles[i].SetSilently(size == i / 2f);
        }
    }

    void UpdateToolSizeColour(Color colour)
    {
        foreach (var toggle in sizeToggles)
        {
            toggle.Face!.Object.Get<Image>()!.Color = colour;
        }
    }

    void SetToolButtonImage(BrushView tool)
    {
        var tip = tool.ColourPaletteImage;
        toolButtonImage.Texture = tool.BrushIconImage.Texture;
        (toolButtonColourFillImage.Texture, toolButtonColourFillImage.Color) = (tip.Texture, tip.Color);
        toolButtonColourFillImage.Object.ActiveSelf = tip.Object.ActiveSelf;
    }
}
