/*
 * Furnishes the kitchen of the sticker book and keeps it, then starts the program again in the
 * same data folder and opens the picture from the gallery.
 */
namespace Play.Tests;

public sealed class StickerBookTests : IDisposable
{
    readonly Play play = new();

    public void Dispose() => play.Dispose();

    [Fact]
    public void A_furnished_room_hangs_in_the_gallery_after_the_next_start()
    {
        play.Run("SCN_MainMenu", """
            +1 click PlayButton
            +3 click PlayTab
            +2 click CoralundBook
            +2 wait Kitchen
            +8 click Kitchen
            +1 click Play
            +3 drag 1140,370 700,420 300,400 in 0.8
            +0.5 wheel 300,400 2
            +1 click Done
            +1 click Keep
            +1 wait Next
            """);
        // Only the saved data connects the two runs, so image_1 can appear here only if it was
        // written before the first one quit.
        play.Run("decorate_coralund", """
            +1 click 640,300
            +1 click GalleryButton
            +1 wait image_1
            +0 click image_1
            """);
    }
}
