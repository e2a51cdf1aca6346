using static Orvane.DressUp.DressUpSelectMenuController;

namespace Orvane.DressUp;

/// <summary>The characters of a theme.</summary>
public sealed class DressUpCharactersView : ChooserView
{
    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        var characters = dressupMainMenu.GetCurrentDressUpTemplates()?.Characters ?? [];
        var portraits = Buttons(characters.Count);
        for (int i = 0; i < characters.Count; i++)
        {
            int character = i;
            portraits[i].Get<DressUpPortalButton>()!.Init(characters[i].CharacterCircleIcon, () => Choose(() =>
            {
                dressupMainMenu.CharacterIndex = character;
                dressupMainMenu.CharactersViewNext();
            }));
        }
    }

    protected override void GoBack()
    {
        dressupMainMenu.ThemeIndex = -1;
        dressupMainMenu.ShowSubMenu(DressUpSubView.Theme);
    }
}
