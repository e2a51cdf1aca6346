namespace Orvane.DressUp;

/// <summary>One of the layers of a dressed character: the body, or what is worn on it.</summary>
public sealed class CharacterNode : Component, IPointerClick
{
    /// <summary>How opaque a pixel has to be to catch a finger.</summary>
    const float alphaThreshold = .5f;

    public ClothesMenuController _menuController = null!;
    public DressKind _kind;
    public PaintedPart _colorImage = null!;
    public Image _lineImage = null!;

    /// <summary>Not seen: it catches fingers where the part is, and lets them through elsewhere.</summary>
    public Image _maskImage = null!;
    public MirrorImage _mirrorImage = null!;

    /// <summary>Counts what was put on: a picture that comes late must not end up on the next thing.</summary>
    int round;
    Texture? colours, shownColours;

    /// <summary>The page that it shows; empty when nothing is worn.</summary>
    public string stickerID { get; private set; } = "";

    /// <summary>The item's number with its copy, as outfits keep it; -1 when nothing is worn.</summary>
    public int dressIndex { get; private set; } = -1;

    /// <summary>Under which name the child's colours of it are kept.</summary>
    public string ColoursKey { get; private set; } = "";

    /// <summary>Null for a body.</summary>
    public DressUpImage? _dressData { get; private set; }
    public WornCopy Copy { get; private set; } = WornCopy.None;

    /// <summary>The higher, the further in front.</summary>
    public int Layer { get; private set; }

    /// <summary>Done when the picture is there.</summary>
    public Task Loading { get; private set; } = Task.CompletedTask;
    public bool IsWorn => stickerID != "";
    public bool IsColoured => colours is { IsAlive: true };
    public Texture? LineArt => _lineImage.Texture;
    public Texture? Mask => _maskImage.Texture;

    /// <summary>Where among parts of the same layer it lies.</summary>
    public int Rank =>
        _kind switch { DressKind.body => 0, DressKind.shoe => 1, DressKind.cloth => 2, DressKind.accessory => 3, DressKind.cap => 4, _ => 5 };

    /// <summary>The thing's middle, from that of the sheet.</summary>
    public Vector2 Middle => _dressData == null ? Vector2.Zero : new Vector2(-_dressData.rectPositionOffset.X, _dressData.rectPositionOffset.Y);

    /// <summary>The part of the sheet that it takes.</summary>
    public Area Range => _dressData?.range ?? new Area(0, 0, 1, 1);

    /// <summary>As the mirror and the sticker show it: in the child's colours, and in those that it was drawn with where there are none.</summary>
    public Texture? getColorTexture() => shownColours;

    public void SetBodySticker(string pageId, int layer) => Show(null, pageId, pageId, layer, WornCopy.None, 0);

    /// <param name="items">How many things there are of its kind.</param>
    public void SetSticker(DressUpImage item, WornCopy copy, int items)
    {
        if (_dressData != item || Copy != copy)
        {
            Show(item, item.ColoringImagePath, DressupManifest.getManifestKeyByString(item.ColoringImagePath, copy.Copy),
                item.Layer, copy, copy.FlatOf(items));
        }
    }

    public void SetExSticker(DressUpImageEx item) => Show(item, item.ColoringImagePath, item.RelationImagePath, item.Layer, WornCopy.None, 0);

    public void Clear()
    {
        round++;
        (stickerID, dressIndex, Copy, _dressData, Loading) = ("", -1, WornCopy.None, null, Task.CompletedTask);
        HidePictures();
    }

    public void OnPointerClick(PointerEvent pointer) => _menuController.characterGroup.OnTap(this);

    public void OnEditAction()
    {
        if (_kind == DressKind.body)
        {
            _menuController.OnPaintCharacter();
        }
        else if (_kind != DressKind.ex && _dressData != null)
        {
            _menuController.OnEditClothes(_dressData, _kind, Copy);
        }
    }

    /// <summary>A thing on a finger hangs there by its middle, wherever on the sheet it was drawn.</summary>
    public void SetDragOffsets(bool dragging) =>
        _colorImage.Rect.AnchoredPosition = _lineImage.Rect.AnchoredPosition = _maskImage.Rect.AnchoredPosition = dragging ? -Middle : Vector2.Zero;

    protected override void OnCreate() => _maskImage.AlphaThreshold = alphaThreshold;

    void Show(DressUpImage? item, string pageId, string coloursKey, int layer, WornCopy copy, int index)
    {
        round++;
        (_dressData, stickerID, ColoursKey, Layer, Copy, dressIndex) = (item, pageId, coloursKey, layer, copy, index);
        Loading = Load(coloursKey, round);
    }

    void HidePictures()
    {
        colours = shownColours = null;
        _colorImage.Material = null;
        _lineImage.Texture = _maskImage.Texture = null;
        _mirrorImage.Clear();
        Object.ActiveSelf = false;
    }

    /// <summary>What was worn before stays to be seen until the new picture has come.</summary>
    async Task Load(string coloursKey, int mine)
    {
        if (OrvaneDataService.Instance.GetStickerData(stickerID) is not { } page)
        {
            Log.Error($"CharacterNode::Load - there is no page '{stickerID}'");
            return;
        }
        var painting = _menuController.Pictures.GetColourImage(coloursKey);
        Task<Texture?> lines = page.LoadLater<Texture>(page.LineArtPath), mask = page.LoadLater<Texture>(page.EmbeddedCompactUIMaskPath);
        await Task.WhenAll(painting, lines, mask);
        if (mine != round || !IsAlive)
        {
            return;
        }
        if (lines.Result == null || mask.Result == null)
        {
            Log.Error($"CharacterNode::Load - the drawing of '{stickerID}' is missing");
            HidePictures();         // a white sheet would cover the whole character
            return;
        }
        (colours, _lineImage.Texture, _maskImage.Texture) = (painting.Result, lines.Result, mask.Result);
        _colorImage.Show(colours, Mask, Range);
        Object.ActiveSelf = true;
        if (_menuController.IsOpen)
        {
            Pop();
        }
        // an extra hand has the skin of its body
        var drawn = _kind == DressKind.ex ? OrvaneDataService.Instance.GetStickerData(coloursKey) ?? page : page;
        var shown = await (IsColoured ? _menuController.Pictures.GetFilledImage(coloursKey, drawn)
            : drawn.LoadLater<Texture>(drawn.EmbeddedColorPath));
        if (mine != round || !IsAlive)
        {
            return;
        }
        shownColours = shown;
        _mirrorImage.Show(shown, LineArt, Mask, Range);
    }

    /// <summary>What the child has just chosen lands with a bounce.</summary>
    void Pop()
    {
        foreach (var picture in (Graphic[])[_colorImage, _lineImage])
        {
            App.Tweens.Kill(picture.Rect);
            picture.Rect.Pivot = new Vector2(.5f) + Middle / Object.Rect.Size;
            picture.Redraw();       // the same hand as before is drawn about another point
            picture.Rect.Scale = new Vector3(.8f);
            picture.Rect.ScaleTo(1, .35f).With(Ease.OutBack);
        }
    }
}
