/*
 * Lays out one card for each body of the current character and, once the choosing sound has
 * played, hands that body's place to OpenClothes.
 */
using static Orvane.DressUp.DressUpSelectMenuController;

namespace Orvane.DressUp;

/// <summary>The bodies of a character, in the colours that the child has given them.</summary>
public sealed class CharacterVariantMenuController : ChooserView
{
    readonly ClothesPictures pictures = new();

    public override void ShowMenu(float transitionTime)
    {
        base.ShowMenu(transitionTime);
        var bodies = dressupMainMenu.GetCurrentDressUpCharacter()?.Characters ?? [];
        var cards = Buttons(bodies.Count);
        for (int i = 0; i < bodies.Count; i++)
        {
            // A copy for each card: the lambda runs after the loop, when i has already reached
            // bodies.Count.
            int variant = i;
            var card = cards[i].Get<DressUpCharacterVariantView>()!;
            card.SetSticker(bodies[i].ColoringImagePath, pictures);
            card.Chosen = () => Choose(() => dressupMainMenu.OpenClothes(variant));
        }
    }

    protected override void OnDeactivate() => pictures.Clear();

    protected override void GoBack()
    {
        // ThemeIndex stays as it is, since the characters view looks up its list by it.
        dressupMainMenu.CharacterIndex = -1;
        dressupMainMenu.ShowSubMenu(DressUpSubView.Characters);
    }
}
