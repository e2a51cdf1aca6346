/*
 * Shows one product and opens its link once the age gate is passed. Init sets the texts and tabs
 * and starts LoadIcon, which sets initializationDone when it ends. OnActivate relies on that flag:
 * a finished tile only renews its texts, an unfinished one goes through Init again.
 */
namespace Wrenfield.CrossPromoUI;

/// <summary>A tile: another program's icon, its name, and a tab when it is on sale or still to come.</summary>
public class CrosspromoProductView : Component, ICrosspromoProductView
{
    public Text title = null!, saveTabText = null!, preorderTabText = null!;
    public Image icon = null!;
    public SceneObject loadingIcon = null!, saveTab = null!, preorderTab = null!;
    public Texture failToLoadIcon = null!;

    IIconTextureDownloadService<IProduct>? iconTextureDownloadService;
    bool initializationDone;
    Routine? pendingRoutine;

    protected IProduct? Product { get; private set; }

    static ILocalizationService? Words => GetService<ILocalizationService>();

    public void Init(IProduct product, IIconTextureDownloadService<IProduct> iconTextureDownloadService)
    {
        (Product, this.iconTextureDownloadService) = (product, iconTextureDownloadService);
        ShowTexts(product);
        // A product with both flags shows the preorder tab alone.
        saveTab.ActiveSelf = product is { HasPromotionalOffer: true, InPreorder: false };
        preorderTab.ActiveSelf = product.InPreorder;
        initializationDone = false;
        // An earlier load is stopped first, or its icon could land on the tile of the new product.
        StopRoutine(pendingRoutine);
        pendingRoutine = StartRoutine(LoadIcon(iconTextureDownloadService.GetIconTexture(product, preferSmallerVersion: false)));
    }

    /// <summary>
    /// Without host services there is no gate to pass, so the tap opens nothing.
    /// </summary>
    public virtual void OpenProductLink()
    {
        if (Product != null)
        {
            GetService<IHostAppServices>()?.ShowAgeGate(isPassed =>
            {
                if (isPassed)
                {
                    OpenLink(Product);
                }
            });
        }
    }

    /// <summary>
    /// CrosspromoService fills PromotionalUrl with Url when the feed gives none, so an offer
    /// without its own link still leads to the product.
    /// </summary>
    protected static void OpenLink(IProduct product) => OpenUrlWrapper.OpenURL(product.HasPromotionalOffer ? product.PromotionalUrl : product.Url);

    protected override void OnCreate()
    {
        if (GetService<IHostAppServices>() == null)
        {
            Log.Error("hostAppServices not set in CrosspromoProductView, further errors will probably occur!");
        }
    }

    protected override void OnActivate()
    {
        if (Product == null)
        {
            return;
        }
        if (initializationDone)
        {
            ShowTexts(Product);         // the language may have changed
        }
        else
        {
            // The service can't be null here, because Init sets it together with Product.
            Init(Product, iconTextureDownloadService!);
        }
    }

    /// <summary>
    /// Only the handle is dropped. If the icon hadn't come, initializationDone is still false and
    /// OnActivate loads it anew.
    /// </summary>
    protected override void OnDeactivate() => pendingRoutine = null;

    void ShowTexts(IProduct product)
    {
        title.Value = Words?.GetLocalizedProductName(product) ?? product.Name;
        saveTabText.Value = Words?.GetLocalizedText(LocalizationKey.Sale) ?? "";
        preorderTabText.Value = Words?.GetLocalizedText(LocalizationKey.Preorder) ?? "";
    }

    IEnumerator LoadIcon(ITextureDownloadRequest request)
    {
        yield return request.StepUntil(() => request.Texture != null);
        // A failed load ends with the substitute picture and counts as done, so reopening the tile
        // doesn't try again.
        icon.Texture = request.Texture ?? failToLoadIcon;
        icon.Enabled = true;
        loadingIcon.ActiveSelf = false;
        (pendingRoutine, initializationDone) = (null, true);
    }
}
