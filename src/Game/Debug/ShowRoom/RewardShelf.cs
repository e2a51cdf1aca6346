using Orvane.UI;

namespace Orvane.Debugging;

/// <summary>Opens the celebrations that no screen has yet.</summary>
public sealed class RewardShelf : Component
{
    public SceneObject Buttons = null!;
    public StylizedPageUnlockMenuController Overlay = null!;
    public Texture Page = null!;

    protected override void OnBegin()
    {
        Choices.AddButton(Buttons, "Framed_page", () => Celebrate(isTobbit: false));
        Choices.AddButton(Buttons, "Tobbits_page", () => Celebrate(isTobbit: true));
    }

    void Celebrate(bool isTobbit)
    {
        Overlay.SetupCelebration(isTobbit);
        Overlay.SetPicture(Page);
        Overlay.ShowMenu(0);
    }
}
