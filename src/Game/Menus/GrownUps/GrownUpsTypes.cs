/*
 * Adds the page, row and descriptor types of this menu to the registry and returns it, so that
 * calls can be chained. Descriptors nested in others are added on their own. The abstract bases
 * OptInButton, GrownUpsPanel and GrownUpsSheet aren't listed, but concrete classes built on them
 * are.
 */
namespace Orvane.Menus;

/// <summary>What content may name of the pages for grown-ups.</summary>
static class GrownUpsTypes
{
    public static TypeRegistry AddPagesForGrownUps(this TypeRegistry types) => types
        .Add<AnnouncementOptInButton>()
        .Add<CloudSaveToggle>()
        .Add<CreditsDescriptor>().Add<CreditsDescriptor.CreditsSection>().Add<CreditsDescriptor.CreditsRole>()
        .Add<CreditsMenuController>()
        .Add<CreditsRole>()
        .Add<CreditsSection>()
        .Add<CrossPromoOptInButton>()
        .Add<DownloadOptInButton>()
        .Add<FAQController>()
        .Add<GermanPrivacyPolicyController>()
        .Add<LocalizeByTermPopup>()
        .Add<SettingsMenuController>()
        .Add<TutorialImageDescriptor>().Add<TutorialImage>()
        .Add<TutorialMenuContentController>()
        .Add<TutorialMenuController>()
        .Add<TutorialMenuTouchSlide>()
        .Add<TutorialMouse>();
}
