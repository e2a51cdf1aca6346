namespace Orvane.Painting.UI;

/// <summary>After the reward: the finished page in its frame, to be kept as a picture. However it ends, the colouring screen is left.</summary>
public sealed class PaintShareController : MenuController
{
    public Image Picture { get; set; } = null!;

    /// <summary>The colouring screen.</summary>
    public CanvasController? PaintController { get; set; }
    public Particles? particles { get; set; }
    public ColouringSaveController saveController { get; set; } = null!;

    public void SetPicture(Texture? texture, string stickerId)
    {
        Picture.Texture = texture;
        saveController.SetPicture(texture, stickerId);
    }

    public void OnSave() => saveController.OnSave();

    /// <summary>The menu stays until the curtain has closed over it.</summary>
    public override void BackButton()
    {
        SystemSFX.UI_Select_Item.Play();
        PaintController?.OnBack();
    }

    public override void LogScreenView() => GetService<AnalyticsService>()?.LogScreenView(screenViewName, CurrentScreenViewClass);

    protected override void OnCreate() => saveController.SavedSuccessfully += BackButton;

    protected override void OnActivate()
    {
        particles?.Play();
        SystemSFX.new_sticker_unlock.Play();
    }
}
