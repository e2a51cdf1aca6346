using Orvane.Data;
using static Orvane.DressUp.DressUpSelectMenuController;

namespace Orvane.DressUp;

/// <summary>The characters of a theme. One whose clothes are not on this machine can't be chosen.</summary>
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
            portraits[i].Get<DressUpPortalButton>()!.Init(characters[i].CharacterCircleIcon, () =>
            {
                if (OrvaneDataService.Instance.GetStickerData(characters[character].Characters[0].ColoringImagePath) is { } body && StickerData.IsAssetBundleAvailable(body))
                {
                    Choose(() =>
                    {
                        dressupMainMenu.CharacterIndex = character;
                        dressupMainMenu.CharactersViewNext();
                    });
                }
            });
        }
    }

    protected override void GoBack()
    {
        dressupMainMenu.ThemeIndex = -1;
        dressupMainMenu.ShowSubMenu(DressUpSubView.Theme);
    }
}
