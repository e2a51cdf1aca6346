namespace Orvane.Menus;

/// <summary>
/// A sticker that stands on the stage of a menu and tilts now and then, and hops when it is tapped. Between that nothing has to be drawn.
/// </summary>
public sealed class Guest : Component, IChecked, IPointerClick
{
    const float RoundSeconds = 9, TiltSeconds = 1.5f, Degrees = 3, HopSeconds = .5f, HopHeight = .12f;
    static readonly Curve hop = Curve.Parse("0 0; 0.35 1; 0.7 0; 0.85 0.2; 1 0");

    Tween? hopping;

    public string stickerID = "";

    /// <summary>Its second in the round that all guests share, so that they take turns.</summary>
    public float turn;

    public IEnumerable<string?> Problems(Assets content) => [content.MissingSticker(stickerID)];

    public void OnPointerClick(PointerEvent pointer)
    {
        if (hopping is not { IsRunning: true })
        {
            SystemSFX.Sticker_Tap.Play();
            hopping = Object.Rect.SlideTo(Object.Rect.AnchoredPosition + new Vector2(0, HopHeight * Object.Rect.Size.Y), HopSeconds).With(hop);
        }
    }

    protected override void OnCreate()
    {
        var image = Object.Get<Image>()!;
        image.Material = OrvaneDataService.Instance.GetStickerData(stickerID) is { } sticker
            ? ThumbnailMaterials.Sticker(App.Assets.Load<Texture>(sticker.EmbeddedThumbnailPath),
                App.Assets.Load<Texture>(sticker.EmbeddedThumbnailMaskPath))
            : null;
        if (image.Material == null)
        {
            Log.Error($"Guest::OnCreate - can't show the sticker '{stickerID}'");
            image.Enabled = false;
        }
    }

    protected override void OnActivate() => CallLater(Tilt, turn);
    protected override void OnDeactivate() => CancelCalls();

    void Tilt()
    {
        Transform.PunchRotation(new Vector3(0, 0, Degrees), TiltSeconds, perSecond: 2);
        CallLater(Tilt, RoundSeconds);
    }
}
