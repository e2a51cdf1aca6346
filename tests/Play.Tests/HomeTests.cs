/*
 * Plays the ways that lead through the home screens: to a page and the gallery, and to the theatre
 * and out of the program. The scripts wait for the objects that must appear, and these waits are
 * the main checks. Where a test runs the program twice, both runs share one Play and so the same
 * saved data.
 */
namespace Play.Tests;

public class HomeTests
{
    const string Page = "hivern.Pack1.bramble";

    [Fact]
    public void Three_clicks_lead_to_a_page_and_its_picture_hangs_in_the_gallery_also_the_next_day()
    {
        using var play = new Play();
        play.Run("SCN_SplashWrenfield", $"""
            0 wait PlayButton
            +1.5 click PlayButton
            +2 click brevind_forest
            +1 click {Page}
            +0 wait PinchHint
            +0.4 click Yes
            +0.2 click FillBucket
            +0.2 click 320,40
            +0.2 key escape
            +0 wait PageGrid/Pages/Window/Sheets/{Page}/Sheet/Shine
            +1 key escape
            +0 wait GalleryButton
            """);
        // A new run on the same data: the picture painted above must come from the saved files,
        // and it can be coloured again from its card.
        play.Run("SCN_MainMenu", $"""
            1.5 click PlayButton
            +2 click GalleryButton
            +1 click Gallery/Block/Pictures/Sheets/{Page}
            +0 wait MeshContainer/ShownSticker/Card
            +1 click ColourAgain
            +0 wait Done
            +1 key escape
            +0 wait Gallery/Block/Pictures/Sheets/{Page}
            """);
    }

    [Fact]
    public void The_theatre_leads_into_the_savanna_and_back_then_out_of_the_program()
    {
        using var play = new Play();
        string log = play.Run("SCN_MainMenu", """
            1.5 click PlayButton
            +2 click PlayTab
            +1 click Theatre_kavuro
            +0 wait PlayMenu/BackButton
            +1 click PlayMenu/BackButton
            +0 wait Theatre_kavuro
            +1.2 click Corner/Back
            +0 wait Intro
            +0.2 key escape
            +0 wait UserDialogView
            +0.6 click PositiveButton
            +5 focus
            """);
        // The script's last command is due 5 seconds after the dialog is confirmed. If it appears
        // in the log, the program was still running then.
        Assert.DoesNotContain(" focus", log);
    }
}
