/*
 * Fills the row with a portrait for each character of the current theme; a tap either starts a
 * download or, through Choose, sets CharacterIndex and opens the clothes of the first body.
 */
namespace Orvane.DressUp;

/// <summary>The characters of a theme. The first tap on one whose clothes are not on this machine fetches them.</summary>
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
            var portrait = portraits[i].Get<DressUpCharacterCircleIcon>()!;
            portrait.Show(characters[i].CharacterCircleIcon, characters[i].Characters.FirstOrDefault()?.Body);
            portrait.OnTapAction = () => OnTapped(portrait, character);
        }
    }

    protected override void GoBack() => dressupMainMenu.BackToSelectTheme();

    void OnTapped(DressUpCharacterCircleIcon portrait, int character)
    {
        if (!portrait.IsThere)
        {
            // Without Choose the view stays open and goes on taking taps.
            portrait.Download();
            return;
        }
        Choose(() =>
        {
            // Comes first, because CharactersViewNext finds the body through CharacterIndex: at -1
            // it would open nothing.
            dressupMainMenu.CharacterIndex = character;
            dressupMainMenu.CharactersViewNext();
        });
    }
}
