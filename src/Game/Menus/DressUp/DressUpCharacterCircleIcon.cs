namespace Orvane.Menus;

/// <summary>A character to dress. It ducks before it answers a tap.</summary>
public sealed class DressUpCharacterCircleIcon : Component
{
    const float DuckSeconds = .25f, DuckedScale = .95f, DuckedAlpha = .5f;

    public RectTransform container = null!;
    public Image CharacterIcon = null!;
    public AssetBundleDownloadController downloadController = null!;

    /// <summary>Its place among the entries of the dress-up menu.</summary>
    public int VarientIndex { get; set; } = -1;
    public Action? OnTapAction { get; set; }

    /// <summary>Its clothes come with the program.</summary>
    public bool IsFree { get; private set; }

    /// <summary>Its clothes are on this machine.</summary>
    public bool IsThere => IsFree || downloadController.CheckAssetBundleOnDevice();

    /// <summary>Shows the character, under tissue paper while its clothes are not there yet.</summary>
    /// <param name="body">Comes with them.</param>
    public void Show(Texture? picture, IRuntimeStickerData? body)
    {
        CharacterIcon.Texture = picture;
        IsFree = body is not { IsAssetBundle: true };
        downloadController.Object.ActiveSelf = !IsFree;
        if (!IsFree)
        {
            downloadController.CutLike(picture);
            downloadController.SetDownloadAssetBundleName(body!.AssetBundleName, hasAddonScene: false);
        }
    }

    /// <summary>Fetches its clothes while it shows how far they are.</summary>
    public void Download()
    {
        if (!IsFree)
        {
            downloadController.DoDownload(null, null);
        }
    }

    public void OnTapAnimation()
    {
        if (App.Tweens.Kill(this))
        {
            Rewind();
        }
        new TweenSequence(this)
            .Append(CharacterIcon.FadeTo(DuckedAlpha, DuckSeconds).With(Ease.Linear))
            .Join(container.ScaleTo(DuckedScale, DuckSeconds).With(Ease.Linear))
            .Then(Answer);
    }

    protected override void OnCreate() => Object.Get<Button>()!.Clicked.Add(OnTapAnimation);

    void Answer()
    {
        Rewind();
        if (Object.Get<Button>()!.IsInteractable)       // the back key may have come in between
        {
            OnTapAction?.Invoke();
        }
    }

    void Rewind() => (CharacterIcon.Alpha, container.Scale) = (1, Vector3.One);
}
