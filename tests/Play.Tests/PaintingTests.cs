/*
 * Paints one pen stroke, lets the program quit without leaving the painting, and measures the
 * stroke in the saved picture.
 */
using SkiaSharp;

namespace Play.Tests;

public class PaintingTests
{
    [Fact]
    public void A_pen_paints_wider_when_pressed_and_a_closed_window_keeps_the_painting()
    {
        using var play = new Play();
        play.Run("SCN_Painting", """
            0 wait PinchHint
            +0.4 click Yes
            +0.2 click PaintBrush
            +0.2 pen 350,650 350,80
            """);

        using var page = SKBitmap.Decode(Directory.GetFiles(Path.Combine(play.Data, "Data", "UserStickers"), "*_UserColor.jpg").Single());
        // The lower bound makes a missing stroke fail; with a width of 40 at row 200, 5 to 20 pass
        // at row 900.
        Assert.InRange(WidthAt(900), 5, WidthAt(200) / 2);

        int WidthAt(int row) => Enumerable.Range(0, page.Width).Count(x => page.GetPixel(x, row).Green < 235);
    }
}
