/*
 * Puts a textured card under a given place and owns what it needs until it is disposed. Create
 * finds the sticker, builds the card from a template and then either shows the sticker's own
 * picture at once or asks for the child's painting, behind a loading overlay. Both ways end in
 * Show, which sets the texture and switches the card on. StickerMenu holds one of these at a time
 * and disposes it before making the next.
 */
namespace Orvane.UI;

/// <summary>
/// A page or a dressed character as a piece of card, made to be looked at: in the child's colours when there are any, else in its own.
/// </summary>
sealed class ShownSticker : IDisposable
{
    const string TemplatePath = "Templates/Reward/ShownSticker";

    readonly IRuntimeStickerData sticker;
    /// <summary>
    /// The key as the caller gave it. For an outfit it differs from the sticker's own ID: the
    /// painting is looked up by this key, the mesh path and own picture by the sticker.
    /// </summary>
    readonly string pictureKey;
    readonly MeshRenderer renderer;
    Texture? painting;
    IDisposable? request;
    /// <summary>
    /// True while this card has the overlay up. Show and Dispose both call StopWaiting, and the
    /// flag keeps the overlay from being hidden twice for one showing.
    /// </summary>
    bool isWaiting;

    ShownSticker(IRuntimeStickerData sticker, string pictureKey, Mesh? card, StickerUnlockedMeshController place)
    {
        (this.sticker, this.pictureKey) = (sticker, pictureKey);
        Object = App.Current.Assets.Load<Template>(TemplatePath)!.Instantiate(place.Object);
        renderer = Object.Children[0].Get<MeshRenderer>()!;
        renderer.Mesh = card;
        if (card == null)
        {
            Log.Error($"StickerUnlockedMenuController::SetMesh failed to find mesh in path {sticker.meshPath}");
        }
        place.SetMesh(Object.Transform);
    }

    public SceneObject Object { get; }

    static OrvaneDataService Data => OrvaneDataService.Instance;
    static IDialogService? Dialogs => GetService<IDialogService>();

    /// <param name="stickerID">Or the key of an outfit.</param>
    /// <returns>null for a page that the catalogue doesn't know.</returns>
    public static ShownSticker? Create(string stickerID, bool colored, StickerUnlockedMeshController place)
    {
        var outfit = Data.GetDressupSticker(stickerID);
        if (Data.GetStickerData(outfit?.StickerID ?? stickerID) is not { } sticker)
        {
            Log.Error($"StickerUnlockedMenuController::SetMesh - there is no sticker '{stickerID}'");
            return null;
        }
        var shown = new ShownSticker(sticker, stickerID,
            outfit != null ? DressStickerModel.BodyOf(outfit) : sticker.Load<Mesh>(sticker.meshPath), place);
        if (outfit != null)
        {
            // The card starts with the outfit's body as its mesh, and the cut card replaces it
            // when the task is done.
            shown.TakeCard(DressStickerModel.CardOf(outfit), place);
        }
        if (colored)
        {
            shown.AskForPainting();
        }
        else
        {
            shown.Show(null);
        }
        return shown;
    }

    /// <summary>A picture that is still on its way finds nobody.</summary>
    public void Dispose()
    {
        // The request ends first, so that no late picture reaches Show after the texture and the
        // object are gone.
        request?.Dispose();
        StopWaiting();
        painting?.Dispose();
        if (Object.IsAlive)
        {
            Object.Destroy();
        }
    }

    async void TakeCard(Task<Mesh?> cutting, StickerUnlockedMeshController place)
    {
        // The sticker may have been disposed during the wait, hence the look at the object
        // afterwards. A null result leaves the body in place.
        if (await cutting is { } card && Object.IsAlive)
        {
            renderer.Mesh = card;
            place.Measure();
        }
    }

    void AskForPainting()
    {
        // Flag and overlay come before the subscription: a picture delivered at once would
        // otherwise find nothing to stop, and the overlay would then stay up.
        isWaiting = true;
        painting = new Texture(4, 4) { Filter = TextureFilter.Linear, KeepPixels = false };
        Dialogs?.ShowLoadingOverlay(LocalisedTexts.Messages.ms_info_processing);
        request = Data.TryLoadSticker(pictureKey, StickerImageType.UserComposite, painting).Subscribe(Show);
    }

    /// <summary>Until now the card was off: it never shows blank.</summary>
    void Show(Texture? picture)
    {
        StopWaiting();
        // Null stands for the sticker's own picture, whether Create passes it or the request
        // delivers it.
        renderer.Texture = picture ?? OwnPicture();
        renderer.Object.ActiveSelf = true;
    }

    Texture? OwnPicture()
    {
        if (!StickerData.IsAssetBundleAvailable(sticker))
        {
            Log.Error("StickerUnlockedMenuController::LoadUncoloredStickerMaterial::AssetBundle is not available.");
            return null;
        }
        return sticker.Load<Texture>(sticker.IsAssetBundle ? sticker.EmbeddedUIPath : sticker.EmbeddedThumbnailPath);
    }

    void StopWaiting()
    {
        if (isWaiting)
        {
            isWaiting = false;
            Dialogs?.HideLoadingOverlay();
        }
    }
}
