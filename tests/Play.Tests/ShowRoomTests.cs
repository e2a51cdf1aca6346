/*
 * Walks through the pages of the ShowRoom scene and its dialogs, where the object waited for after
 * each click is the proof that it worked; only the picture after minimising is compared by the
 * test itself.
 */
namespace Play.Tests;

public class ShowRoomTests
{
    [Fact]
    public void Every_page_opens_and_a_sound_moves_the_meter()
    {
        using var play = new Play();
        string[] pages =
            ["Scrolling", "Layout", "Text", "Props", "Notices", "Drawing", "Materials", "Particles", "Physics", "Controls", "Rewards", "Sounds"];
        // Text, for example, becomes a click on Text and a wait for TextPage. Sounds has to stay
        // last, since Music and its button are clicked on that page.
        play.Run("ShowRoom", $"""
            0 wait Controls
            {string.Join('\n', pages.Select(page => $"+0.2 click {page}\n+0 wait {page}Page"))}
            +0.2 click Music
            +0.2 click Buttons/mainmenu_music
            +2 wait Meter/Level     # the clicks can't be heard any more
            """, "800x600");
    }

    [Fact]
    public void Dialogs_answer_and_the_picture_is_whole_after_the_window_was_put_away()
    {
        using var play = new Play();
        play.Run("ShowRoom", """
            0 wait Dialogs
            +0.2 click Dialogs
            +0.2 click No_Yes
            +0.6 click PositiveButton
            +0 wait AnswerYes
            +0.4 click Conflict
            +0.6 key escape
            +0 wait AnswerCancel
            +0.6 screenshot before.png
            +0 click Language
            +0.6 minimise
            +0 wait AnswerClosed
            +0.5 restore
            +0.5 click Ok_Cancel
            +0.6 click NegativeButton
            +0 wait AnswerCancel
            +1 screenshot after.png
            """, "800x600");
        // Equal bytes need the same state in both pictures: closing Language changes the answer to
        // AnswerClosed, so Ok_Cancel is answered with no to bring AnswerCancel back.
        Assert.Equal(File.ReadAllBytes(Path.Combine(play.Folder, "before.png")), File.ReadAllBytes(Path.Combine(play.Folder, "after.png")));
    }
}
