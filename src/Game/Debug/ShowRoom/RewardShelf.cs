/*
 * Puts up six buttons, each of which prepares a menu and then opens it with ShowMenu(0). The
 * framed pages go through Overlay, the sticker celebrations through Sticker, and the last button
 * opens Share. The two Celebrate overloads differ in what they take: a flag for the overlay, or an
 * action that chooses the sticker menu's buttons.
 */
namespace Orvane.Debugging;

/// <summary>Opens the celebrations and buttons that no screen has yet, and the older menu for sharing.</summary>
public sealed class RewardShelf : Component
{
    public SceneObject Buttons = null!;
    public StylizedPageUnlockMenuController Overlay = null!;
    public StickerUnlockedMenuController Sticker = null!;
    public PaintShareMenuController Share = null!;
    public Texture Page = null!;

    protected override void OnBegin()
    {
        Choices.AddButton(Buttons, "Framed_page", () => Celebrate(isTobbit: false));
        Choices.AddButton(Buttons, "Tobbits_page", () => Celebrate(isTobbit: true));
        Choices.AddButton(Buttons, "Another_page", () => Celebrate(Sticker.DisplayPlaysetMenuOption));
        Choices.AddButton(Buttons, "Only_done", () => Celebrate(Sticker.DisplayDoneAndPlayset));
        Choices.AddButton(Buttons, "To_the_worlds", () => Celebrate(() =>
        {
            Sticker.DisplayDoneAndPlayset();
            // Comes after DisplayDoneAndPlayset, so that this has the last word on whether the
            // button is seen.
            Sticker.playsetMenuButton?.ActiveSelf = true;
        }));
        Choices.AddButton(Buttons, "Older_share", () =>
        {
            // The picture has to be in the data folder, under the controller's own file name,
            // before the menu opens.
            AtomicFile.Write(Path.Combine(App.DataFolder, PaintShareMenuController.PhotographName),
                App.Assets.Load<byte[]>("Pictures/Dialogs/tobbit.png")!);
            Share.ShowMenu(0);
        });
    }

    void Celebrate(Action chooseButtons)
    {
        chooseButtons();
        Sticker.ShowMenu(0);
        // Takes the first sticker of the first filter that has one; First throws when no filter
        // has a sticker.
        Sticker.SetMesh(OrvaneDataService.Instance.GetAvailableFilters().SelectMany(OrvaneDataService.Instance.GetStickerDataForFilter).First().StickerID, colored: false);
    }

    void Celebrate(bool isTobbit)
    {
        Overlay.SetupCelebration(isTobbit);
        Overlay.SetPicture(Page);
        Overlay.ShowMenu(0);
    }
}
