/*
 * Fills the chooser with one door per theme group; a chosen door stores its theme's index in the
 * main menu before opening the characters, and going back resets that index to -1.
 */
using static Orvane.DressUp.DressUpSelectMenuController;

namespace Orvane.DressUp;

/// <summary>A door for each theme.</summary>
public sealed class DressUpThemeView : ChooserView
{
    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        var themes = DressUpTemplateGroups.GetDressUpTemplateGroups().Datas;
        var doors = Buttons(themes.Count);
        for (int i = 0; i < themes.Count; i++)
        {
            // Each door's closure needs its own copy, since a captured i would equal themes.Count
            // by the time a door is chosen.
            int theme = i;
            doors[i].Get<DressUpPortalButton>()!.Init(themes[i].EntranceSprite, () => Choose(() =>
            {
                dressupMainMenu.ThemeIndex = theme;
                dressupMainMenu.ShowSubMenu(DressUpSubView.Characters);
            }));
        }
    }

    protected override void GoBack()
    {
        dressupMainMenu.ThemeIndex = -1;
        dressupMainMenu.BackButton();
    }
}
