namespace Orvane.UI;

/// <summary>Shows a sticker as a piece of card, with rays behind it.</summary>
public abstract class StickerMenu : MenuController
{
    public Particles? sunrayParticles { get; set; }

    private protected ShownSticker? ActiveSticker { get; private set; }

    protected bool IsOpen => menuShownCount > 0;

    protected static IAudioManagementService? Audio => GetService<IAudioManagementService>();

    /// <summary>Screens hide it without asking whether the child has done so: the back key is given back only once.</summary>
    public override void HideMenu(float transitionTime)
    {
        if (IsOpen)
        {
            base.HideMenu(transitionTime);
        }
        ReleaseSticker();
    }

    protected void ShowSticker(string stickerID, bool colored, StickerUnlockedMeshController place)
    {
        ReleaseSticker();
        ActiveSticker = ShownSticker.Create(stickerID, colored, place);
    }

    void ReleaseSticker()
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
