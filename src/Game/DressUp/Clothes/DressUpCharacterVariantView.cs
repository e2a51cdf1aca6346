namespace Orvane.DressUp;

/// <summary>
/// A card that shows a body or a copy of a thing to wear, in the child's colours.
/// The first tap chooses it and shows its brush, a second one colours it;
/// pulled sideways out of its list it can be dropped on the character.
/// </summary>
public sealed class DressUpCharacterVariantView : Component, IPotentialDrag, IBeginDrag, IDrag, IEndDrag
{
    const float EditSeconds = 2.5f;

    /// <summary>
    /// A finger that has moved less than this up or down when the drag begins pulls the thing out; in units of a screen 1080 high.
    /// So does one that goes more to the side: the way to the feet or a hand slants, and a quick pull has come far by then.
    /// </summary>
    const float MostVertical = 12, ReferenceHeight = 1080;

    public RectTransform _componentRect = null!;
    public PaintedPart _colorImage = null!;
    public Image _lineImage = null!;
    public SceneObject editBtn = null!, ring = null!;

    /// <summary>Each copy of a thing has another one of these, so that the child finds its own again.</summary>
    public Texture[] signs = [];
    public Image? sign;

    int round;
    bool _dragStarted, _isHorizontalDrag;

    /// <summary>Follows the finger in place of the card. Without one the card can't be pulled out.</summary>
    public CarriedThing? Carried { get; set; }
    public Action? Chosen { get; set; }
    public Action? onEditEvent { get; set; }
    public bool IsEdit { get; private set; }

    ScrollView? List => Object.GetAbove<ScrollView>();

    /// <summary>A body, with nothing on.</summary>
    public void SetSticker(string pageId, ClothesPictures pictures) => Show(pageId, pageId, null, pictures);

    public void SetStickerData(DressUpImage data, int copy, ClothesPictures pictures)
    {
        Show(data.ColoringImagePath, DressupManifest.getManifestKeyByString(data.ColoringImagePath, copy), data, pictures);
        if (signs.Length > 0)
        {
            (sign!.Texture, sign.Object.ActiveSelf) = (signs[copy % signs.Length], true);
        }
    }

    public void Clear()
    {
        round++;
        Choose(false);
        _colorImage.Enabled = _lineImage.Enabled = false;       // without a picture they would be white sheets
    }

    /// <summary>The brush goes with the ring: two cards with a brush would ask which one it is.</summary>
    public void Choose(bool chosen)
    {
        ring.ActiveSelf = chosen;
        if (!chosen)
        {
            setIsEdit(false);
        }
    }

    public void OnTap()
    {
        bool wasEdit = IsEdit;
        Chosen?.Invoke();
        if (wasEdit)
        {
            onEditEvent?.Invoke();
        }
        else
        {
            DoEdit();
        }
    }

    public void DoEdit()
    {
        setIsEdit(true);
        CallLater(CancelEditButton, EditSeconds);
    }

    public void setIsEdit(bool flag)
    {
        CancelCalls(CancelEditButton);
        IsEdit = flag;
        editBtn.ActiveSelf = flag;
    }

    public void CancelEditButton() => setIsEdit(false);

    public void OnPotentialDrag(PointerEvent pointer) => List?.OnPotentialDrag(pointer);

    public void OnBeginDrag(PointerEvent pointer)
    {
        setIsEdit(false);
        _dragStarted = _isHorizontalDrag = false;
        List?.OnBeginDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!_dragStarted)
        {
            _dragStarted = true;
            var way = Vector2.Abs(pointer.Position - pointer.PressPosition) * ReferenceHeight / App.Screen.Height;
            _isHorizontalDrag = Carried != null && way.Y < MathF.Max(MostVertical, way.X);
            if (_isHorizontalDrag)
            {
                Carried!.Take(this);
            }
            else
            {
                SystemSFX.Swipe_Alt.Play();
            }
        }
        if (_isHorizontalDrag)
        {
            Carried!.MoveTo(pointer.Position);
        }
        else
        {
            List?.OnDrag(pointer);
        }
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (_isHorizontalDrag)
        {
            Carried!.Object.ActiveSelf = false;
            if (!pointer.IsCanceled && DressUpDropArea.At(pointer.Position) is { } area)
            {
                area.OnItemDropped(this);
                Chosen?.Invoke();
                DoEdit();
            }
        }
        _dragStarted = _isHorizontalDrag = false;
        List?.OnEndDrag(pointer);
    }

    protected override void OnCreate() => Object.Get<Button>()!.Clicked.Add(OnTap);

    void Show(string pageId, string coloursKey, DressUpImage? data, ClothesPictures pictures)
    {
        Clear();
        if (OrvaneDataService.Instance.GetStickerData(pageId) is not { } page)
        {
            Log.Error($"DressUpCharacterVariantView::Show - there is no page '{pageId}'");
            return;
        }
        // the thing is drawn somewhere on its sheet: here it stands alone, in the middle
        float scale = data?.scale ?? .25f;
        _componentRect.Scale = new Vector3(scale);
        _componentRect.AnchoredPosition = data == null ? Vector2.Zero : new Vector2(data.rectPositionOffset.X, -data.rectPositionOffset.Y) * scale;
        ShowPictures(page, pictures.GetColourImage(coloursKey, StickerImageType.UserUI_512), data?.range ?? new Area(0, 0, 1, 1), round);
    }

    /// <summary>A card that shows something else by the time they come keeps that.</summary>
    async void ShowPictures(IRuntimeStickerData page, Task<Texture?> colours, Area range, int mine)
    {
        Task<Texture?> lines = page.LoadLater<Texture>(page.UILinePath), mask = page.LoadLater<Texture>(page.EmbeddedCompactUIMaskPath);
        await Task.WhenAll(colours, lines, mask);
        if (mine == round && IsAlive)
        {
            (_lineImage.Texture, _lineImage.Enabled) = (lines.Result, lines.Result != null);
            _colorImage.Show(colours.Result, mask.Result, range);
        }
    }
}
