/*
 * Works a PaintingManager from typed keys. OnBegin finds the manager, loads the tools and the
 * page's textures, clears the canvas, initialises the manager and takes tool 0. OnTick then turns
 * each typed character into one change. Tools and patterns both go through Take, which sets all
 * brush settings anew from the tool's descriptor and the counters for colour and pattern.
 */
namespace Orvane.Debugging;

/// <summary>
/// A page with all tools on keys, for trying the painting engine without the colouring screen: 0 to 9 take a tool, c the next colour,
/// p the next pattern, l keeps within the lines, m paints in the page's own colours, u and r undo and redo, x clears.
/// </summary>
public sealed class PaintingPlayground : Component
{
    static readonly Color[] colors = [.. new[] { "#E8604C", "#F6C545", "#5CAB95", "#4C8FB8", "#8A5BA6", "#4A2C40", "#FFFFFF" }.Select(Color.Parse)];

    PaintingManager manager = null!;
    LayerDescriptorCollection tools = null!;
    Texture? ownColors;
    int color, pattern, tool;

    /// <summary>The id of the page, and of its earlier painting to go on with.</summary>
    public string Page { get; set; } = "princess_quellin.Pack1.quellin";

    protected override void OnBegin()
    {
        manager = App.Scenes.Find<PaintingManager>()!;
        tools = App.Assets.Load<LayerDescriptorCollection>("PaintingDataAssets/LayerDescriptors")!;
        string[] id = Page.Split('.');
        // The id needs three parts between dots: "a.b.c" leads to "Core/IPs/a/b/Textures/tex_c_",
        // to which each texture adds its ending.
        string path = $"Core/IPs/{id[0]}/{id[1]}/Textures/tex_{id[2]}_";
        ownColors = App.Assets.Load<Texture>(path + "color");
        manager.ClearCanvas();
        manager.Init(new PaintingSceneInputData
        {
            stickerID = Page,
            lineArtTexture = App.Assets.Load<Texture>(path + "line_art_alpha"),
            fillMaskTexture = App.Assets.Load<Texture>(path + "fill_regions_1024"),
        });
        Take(0);
    }

    protected override void OnTick()
    {
        foreach (char key in App.Keys.Typed)
        {
            switch (key)
            {
                case >= '0' and <= '9':
                    // '7' - '0' is 7, an index into tools.Layers, which has to reach that far.
                    Take(key - '0');
                    break;
                case 'c':
                    color = (color + 1) % colors.Length;
                    manager.LayerColor = colors[color];
                    break;
                case 'p':
                    // Only counts up. Take reduces it by the number of patterns the tool has, so
                    // one counter serves all tools: 7 with three patterns gives entry 1.
                    pattern++;
                    Take(tool);
                    break;
                case 'l':
                    manager.ColorInTheLines = !manager.ColorInTheLines;
                    break;
                case 'm':
                    // Lasts until the next Take, which sets pattern and colour again.
                    manager.SelectedPatternTexture = ownColors;
                    manager.LayerColor = Color.White;
                    break;
                case 'u':
                    manager.Undo();
                    break;
                case 'r':
                    manager.Redo();
                    break;
                case 'x':
                    manager.ClearAll();
                    break;
            }
        }
    }

    /// <summary>
    /// Also resets ColorInTheLines to the tool's own setting, so a choice made with l is lost on
    /// the next tool or pattern.
    /// </summary>
    void Take(int index)
    {
        tool = index;
        var descriptor = tools.Layers[index];
        // A copy, so that the size, and the texture set below, do not change the loaded
        // descriptor. The size is the middle of the range: 10 to 30 gives 20.
        var data = descriptor.layerData with { size = (descriptor.layerData.minSize + descriptor.layerData.maxSize) / 2 };
        var entries = descriptor.patternTextureData?.GetPatternTextures();
        // Null for a tool without patterns, which then gets no picture, a tiling of 1 and no
        // random rotation.
        var entry = entries?[pattern % entries.Count];
        var picture = entry == null ? null : descriptor.patternTextureData!.Load(entry.texturePath);
        if (data.layerType == LayerType.Stamp)
        {
            data.texture = picture;
        }
        // A stamp carries the picture as its own texture, any other tool as its pattern, never
        // both.
        manager.SelectedPatternTexture = data.layerType == LayerType.Stamp ? null : picture;
        manager.PatternTextureTiling = entry?.tiling ?? 1;
        manager.stampRotateRandom = entry?.stampRotateRandom ?? false;
        manager.ColorInTheLines = descriptor.isColorInsideLines;
        manager.SelectedLayerData = data;
        manager.BrushName = descriptor.name;
        // Pictures start out in white, and the chosen colour is for tools without one. Pressing c
        // afterwards tints either.
        manager.LayerColor = picture != null ? Color.White : colors[color];
    }
}
