namespace Orvane.DressUp;

/// <summary>
/// The older way to the clothes, one view after the other: a theme, one of its characters, and one of that one's bodies if there are several.
/// Who queues a <see cref="DressupMenuBroadcast"/> goes straight to the clothes.
/// </summary>
public sealed class DressUpSelectMenuController : MenuController
{
    /// <summary>Said of whoever asks for clothes without a body to put them on.</summary>
    internal const string NoBody = LogName
        + "GetCurrentDressUpCharacterVariant, ThemeIndex == -1 || CharacterIndex == -1 || CharacterVariantIndex == -1";

    const string LogName = "DressUpSelectMenuController ";

    /// <summary>As analytics call the characters of each theme.</summary>
    static readonly string[] characterScreens = ["dressup_princesses_menu_screen", "dressup_hivern_menu_screen", "dressup_zorbo_menu_screen"];

    public CanvasController canvasController = null!;
    public DressUpThemeView themeView = null!;
    public DressUpCharactersView charactersView = null!;
    public CharacterVariantMenuController characterVariantView = null!;
    public ClothesMenuController clothesMenu = null!;

    public enum DressUpSubView { Theme, Characters, CharacterVariant, Clothes }

    public int ThemeIndex { get; set; } = -1;
    public int CharacterIndex { get; set; } = -1;

    /// <summary>The body's place among all entries of the dress-up menu.</summary>
    public int CharacterVariantIndex { get; set; } = -1;

    DressKind kind;

    /// <summary>The child has come by the themes, so the way back leads past them.</summary>
    bool hasSeenThemes;

    static AnalyticsService? Analytics => GetService<AnalyticsService>();
    static DressUpTemplateGroups Catalogue => DressUpTemplateGroups.GetDressUpTemplateGroups();

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        Analytics?.LogScreenView("dressup_menu_screens", "DressupController");
        foreach (var view in (MenuController[])[themeView, charactersView, characterVariantView, clothesMenu])
        {
            view.InstantDisable();
        }
        var message = MessagingManagerHelper.TryGetMessageAndClear<DressupMenuBroadcast>(DressupMenuBroadcast.channel);
        if (message != null)
        {
            (ThemeIndex, CharacterIndex, CharacterVariantIndex, kind) =
                (message.ThemeIndex, message.CharacterIndex, message.CharacterVariantIndex, (DressKind)message.kind);
        }
        hasSeenThemes = message == null;
        ShowSubMenu(hasSeenThemes ? DressUpSubView.Theme : DressUpSubView.Clothes);
    }

    public void ShowSubMenu(DressUpSubView subView)
    {
        switch (subView)
        {
            case DressUpSubView.Theme:
                themeView.ShowMenu(0);
                break;
            case DressUpSubView.Characters:
                if (ThemeIndex >= 0)
                {
                    Analytics?.LogScreenView(characterScreens.ElementAtOrDefault(ThemeIndex) ?? "", "DressupController");
                }
                charactersView.ShowMenu(0);
                break;
            case DressUpSubView.CharacterVariant:
                characterVariantView.ShowMenu(0);
                break;
            case DressUpSubView.Clothes when GetCurrentDressUpCharacterVariant() is { } variant:
                clothesMenu.ShowMenu(0);
                var message = DressupMenuBroadcast.Of(CharacterVariantIndex);
                message.kind = (int)kind;
                clothesMenu.Init(variant, message);
                break;
        }
    }

    public DressUpTemplates? GetCurrentDressUpTemplates() =>
        Current(Catalogue.Datas, ThemeIndex, LogName + "GetDressUpTemplates, ThemeIndex == -1")?.Data;

    public DressUpCharacter? GetCurrentDressUpCharacter() =>
        Current(GetCurrentDressUpTemplates()?.Characters ?? [], CharacterIndex,
            LogName + "GetCurrentDressUpCharacterVariant, ThemeIndex == -1 || CharacterIndex == -1");

    public DressUpCharacterVariant? GetCurrentDressUpCharacterVariant() =>
        Current(OrvaneDataService.Instance.GetAllDressUpMenuData(), CharacterVariantIndex, NoBody)?.dressUpCharacterVariant;

    /// <summary>To the clothes of the chosen character's usual body.</summary>
    public void CharactersViewNext() => OpenClothes(0);

    /// <param name="variant">Among the character's own bodies.</param>
    public void OpenClothes(int variant)
    {
        if (GetCurrentDressUpCharacter()?.Characters.ElementAtOrDefault(variant) is not { } body)
        {
            return;
        }
        CharacterVariantIndex = OrvaneDataService.Instance.GetAllDressUpMenuData().FindIndex(entry => entry.dressUpCharacterVariant == body);
        ShowSubMenu(DressUpSubView.Clothes);
    }

    /// <summary>From the clothes.</summary>
    public void BackToSelectCharacter()
    {
        clothesMenu.HideMenu(0);
        RestDressKind();
        (ThemeIndex, CharacterIndex, _) = Catalogue.SearchIndexByStickerId(GetCurrentDressUpCharacterVariant()?.ColoringImagePath ?? "");
        CharacterVariantIndex = -1;
        ShowSubMenu(GetCurrentDressUpCharacter() is { Characters.Count: > 1 } ? DressUpSubView.CharacterVariant : DressUpSubView.Characters);
    }

    /// <summary>From the characters.</summary>
    public void BackToSelectTheme()
    {
        ThemeIndex = -1;
        if (hasSeenThemes)
        {
            ShowSubMenu(DressUpSubView.Theme);
        }
        else
        {
            BackButton();
        }
    }

    /// <summary>The next one is shown clothes first.</summary>
    public void RestDressKind() => kind = DressKind.cloth;

    public override void BackButton() => canvasController.OnBack();

    static T? Current<T>(List<T> all, int index, string problem) where T : class
    {
        if (index < 0 || index >= all.Count)
        {
            Log.Error(problem);
            return null;
        }
        return all[index];
    }
}
