/*
 * Drives the OlderHome scene by scripts alone: each click leads to another view, and a wait for an
 * object there holds the script until it has come. Nothing is asserted here, because Play.Run
 * itself fails the test on a non-zero exit code, an unexpected error in the log or a program still
 * running after five minutes.
 */
namespace Play.Tests;

/// <summary>The older home, from each of its pictures into what it stands for and back.</summary>
public sealed class OlderHomeTests : IDisposable
{
    /// <summary>
    /// The script needs it twice: as the object to click, and after escape as a child of Sheets,
    /// which shows that the way back ended at the same list.
    /// </summary>
    const string Page = "glimmer_holt.Pack1.snow_bear";

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so tests share no saved data, while
    /// two runs within one test do.
    /// </summary>
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Fact]
    public void What_is_new_leads_to_a_page_to_a_playset_and_to_the_clothes_and_every_way_leads_back()
    {
        play.Run("OlderHome", $"""
            0 wait WhatsNewButton
            +0.5 click WhatsNewButton
            +0.5 click NewPages
            +1 click {Page}
            +0 wait PinchHint
            +0.4 click Yes
            +0.2 click FillBucket
            +0.2 click 320,40
            +0.2 key escape
            +0 wait Pages/Window/Sheets/{Page}
            +1 click PagesBack
            +0.5 click ColouringButton
            +0.5 click new_uncolored
            +0.5 key escape
            +0.5 click DressUpButton
            +0.5 click Door
            +1.5 click Portrait
            +0 wait Clothes
            +2 key escape
            +1 click CharactersBack
            +0.5 click ThemesBack
            +0.5 click WhatsNewButton
            +0.5 click Theatre_zarima_castle
            +1 click PlaysetsBack
            +0.5 click Help
            +0.5 key escape
            +0.5 key escape
            +0 wait UserDialogView
            +0.6 click NegativeButton
            +0.5 click PlaysetsButton
            +0.5 click Theatre_glimmer_holt
            +0 wait PlayMenu/BackButton
            +1 click PlayMenu/BackButton
            +0 wait PlayTab
            """);
    }

    [Fact]
    public void A_banner_opens_its_world_and_the_book_its_castle()
    {
        play.Run("OlderHome", """
            0 wait Cord
            +0.5 click Cord
            +0.8 drag 700,80 500,80 in 0.2
            +9.5 click 20,300
            +0.8 click Cord
            +0.8 click Banners/Window
            +0 wait PlayMenu/BackButton
            +1 click PlayMenu/BackButton
            +0 wait PlayTab
            """);
        // A new process, so the book is looked for from the home again, though with the data the
        // first run has left.
        play.Run("OlderHome", """
            0 wait StickerBookButton
            +0.5 click StickerBookButton
            +0 wait GalleryButton
            +1 key escape
            +0 wait PlayTab
            """);
    }
}
