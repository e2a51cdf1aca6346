namespace Orvane.UI;

/// <summary>Shows a sticker as a piece of card, with rays behind it.</summary>
public abstract class StickerMenu : MenuController
{
    public Particles? sunrayParticles { get; set; }

    private protected ShownSticker? ActiveSticker { get; private set; }

    protected static IAudioManagementService? Audio => GetService<IAudioManagementService>();

    protected void ShowSticker(string stickerID, bool colored, StickerUnlockedMeshController place)
    {
        ReleaseSticker();
        ActiveSticker = ShownSticker.Create(stickerID, colored, place);
    }

    protected void ReleaseSticker()
    {
        ActiveSticker?.Dispose();
        ActiveSticker = null;
    }

    protected override void OnActivate() => sunrayParticles?.Play();

    protected override void OnDeactivate()
    {
        Audio?.StopSystemVO();
        sunrayParticles?.Stop(clear: true);
    }

    protected override void OnTeardown() => ReleaseSticker();
}
