/*
 * Runs the reward menu for a finished page that is shown as a picture. The caller picks the party
 * with SetupCelebration and hands over the texture with SetPicture; ShowMenu then plays the sounds
 * and particles of that party. The back button and the menu button share one way out, which
 * depends on whether a canvas controller is set.
 */
namespace Orvane.UI;

/// <summary>Celebrates a page that makes no sticker: it hangs in its frame as it is. Tobbit's pages have a party of their own.</summary>
public sealed class StylizedPageUnlockMenuController : MenuController
{
    bool _isTobbit;

    /// <summary>The colouring screen, which the buttons leave. Elsewhere they only put the celebration away.</summary>
    public CanvasController? _canvasController { get; set; }
    public Image _picture { get; set; } = null!;
    public Particles _particles { get; set; } = null!;
    public Particles _tobbitParticles { get; set; } = null!;
    public SceneObject[] _defaultComponents { get; set; } = [];
    public SceneObject[] _tobbitComponents { get; set; } = [];

    static IAudioManagementService? Audio => GetService<IAudioManagementService>();

    /// <summary>
    /// Must come before ShowMenu, which reads the stored flag; without this call the ordinary
    /// praise plays.
    /// </summary>
    public void SetupCelebration(bool isTobbit)
    {
        _isTobbit = isTobbit;
        Array.ForEach(_defaultComponents, thing => thing.ActiveSelf = !isTobbit);
        // Runs second, so an object listed in both arrays ends up active only for Tobbit.
        Array.ForEach(_tobbitComponents, thing => thing.ActiveSelf = isTobbit);
    }

    public void SetPicture(Texture? texture) => _picture.Texture = texture;

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        if (_isTobbit)
        {
            SystemSFX.Tobbit_Painting_Celebrate.Play();
            _tobbitParticles.Stop();
            _tobbitParticles.Play();
        }
        else
        {
            // Without an audio service no praise is picked or spoken, but the particles still
            // play.
            Audio?.PlaySystemVO(StickerUnlockedMenuController.Praises.Pick()!, withFanfare: true);
            _particles.Play();
        }
        SystemSFX.new_sticker_unlock.Play();
    }

    public override void BackButton() => OnColoringMenuClicked();

    public void OnColoringMenuClicked()
    {
        SystemSFX.UI_Select_Item.Play();
        if (_canvasController != null)
        {
            _canvasController.OnBack();
        }
        else
        {
            HideMenu(0);
        }
    }

    public void OnShareMenuClicked()
    {
        SystemSFX.UI_Select_Item.Play();
        HideMenu(0);
        // Without a canvas controller, sharing only hides this menu.
        _canvasController?.ShowMenu(UIMenuStates.MenuState.ShareMenu, true);
    }

    protected override void OnDeactivate() => Audio?.StopSystemVO();
}
