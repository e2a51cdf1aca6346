using static Orvane.Menus.MenuServices;

namespace Orvane.Menus;

/// <summary>A sticker book that can be opened.</summary>
public sealed class StickerBookButton : Component
{
    public string themeName = "";

    public void OnTap()
    {
        ReportTap("playsetIcon_" + themeName);
        WayToStickerBook.Open(themeName, UIMenuStates.MenuState.MainPlaysetSelectMenu);
    }

    protected override void OnCreate() => Object.Get<Button>()!.Clicked.Add(OnTap);
}
