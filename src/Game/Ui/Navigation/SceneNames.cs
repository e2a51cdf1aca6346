namespace Orvane.UI;

/// <summary>The scenes that code leads to by name.</summary>
public static class SceneNames
{
    public const string MainMenu = "SCN_MainMenu", Painting = "SCN_Painting", StickerBook = "SCN_StickerBook";

    /// <summary>Pages to colour by hand, for grown-ups.</summary>
    public const string PrintablePages = "PrintablePages";

    /// <summary>The home as it was before: a menu for each thing to do.</summary>
    public const string OlderHome = "OlderHome";

    /// <summary>Shows every playset that has no scene of its own.</summary>
    public const string Playset = "SCN_Playset";
}
