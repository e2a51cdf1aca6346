/*
 * Walks through the program's screens and goes back while a screen, a page or a world is still
 * opening. One long script does it in a single run: after a press it waits for the object that
 * must be there next, so these waits take the place of assertions. A step too far back would leave
 * the script without that object.
 */
namespace Play.Tests;

/// <summary>
/// Each press comes while something is on its way, however long that takes on this machine, and leads one step back from what comes.
/// </summary>
public class BackKeyTests
{
    const string Page = "hivern.Pack1.bramble";

    [Fact]
    public void A_press_in_the_middle_of_a_change_leads_one_step_back_and_no_further()
    {
        using var play = new Play();
        // The pairs are the delicate places: two escapes 0.1 apart after the painting may lead
        // only to the page grid, and two clicks on Corner/Back, equally close, only to the screen
        // with GalleryButton.
        play.Run("SCN_MainMenu", $"""
            1.5 click PlayButton
            +2 click brevind_forest
            +1 click {Page}
            +0 wait Done
            +1 click FillBucket
            +0.2 click 320,40
            +0.2 key escape
            +0.1 key escape
            +0 wait PageGrid/Pages/Window/Sheets/{Page}
            +1 click {Page}
            +0 key escape
            +0 wait Done
            +0 wait PageGrid/Pages/Window/Sheets/{Page}
            +1 click Corner/Back
            +0.1 click Corner/Back
            +0.5 click GalleryButton
            +1 click Gallery/Block/Pictures/Sheets/{Page}
            +0 key escape
            +1.5 click Gallery/Block/Pictures/Sheets/{Page}
            +0 wait MeshContainer/ShownSticker/Card
            +0.5 key escape
            +0.5 key escape
            +0.5 click PlayTab
            +1 click Theatre_kavuro
            +0 key escape
            +0 wait PlayMenu/BackButton
            +0 wait Theatre_kavuro
            +1 click CoralundBook
            +0 key escape
            +0 wait Kitchen
            +0 wait Theatre_kavuro
            +1 click DressUpTab
            +0 wait Character_quellin
            +1 click Character_quellin
            +0 wait CapsKind
            +0 key escape
            +0 wait Character_quellin
            +1 click ColouringTab
            +0 wait GalleryButton
            """);
    }
}
