/*
 * Plays one whole painting, from the main menu through the tools to the reward, and then opens the
 * page again. The script does the playing; afterwards the test reads what the run has left in its
 * data folder: the saved images, the settings and a screenshot of the reopened page. The colour at
 * one point ties both ends together.
 */
using SkiaSharp;

namespace Play.Tests;

public class ColouringTests
{
    /// <summary>His number must not be reversed, so he has a mirrored image too.</summary>
    const string Racer = "thundrake.Pack1.racer";

    static readonly SKColor Blue = SKColor.Parse("#3D8FD6");

    [Fact]
    public void From_the_white_page_to_the_reward_and_back_to_the_page()
    {
        using var play = new Play();
        // The point 320,40 is filled with Crayon4, later stamped with a fish, and the stamp is
        // undone. The question about clearing is answered with escape. So the fill must still be
        // there when the page is opened again.
        play.Run("SCN_MainMenu", $"""
            0 wait PlayButton
            +2.5 click PlayButton
            +0 wait thundrake
            +1.5 click thundrake
            +0 wait {Racer}
            +1 click {Racer}
            +0 wait PinchHint
            +0.4 click Yes
            +0.2 click FillBucket
            +0.2 click Crayon4
            +0.2 click 320,40
            +0.2 click Dropper
            +0.2 click 320,40
            +0.2 click Crayon
            +0.2 drag 600,300 700,340 600,380 in 0.3
            +0.2 click Magic
            +0.2 drag 600,500 700,540 in 0.2
            +0.2 click PatternBrush
            +0.2 click waves
            +0.2 drag 940,60 940,200 in 0.2
            +0.2 click Stamp
            +0.2 click fish
            +0.2 click 320,40
            +0.2 click Undo
            +0.2 click Clear
            +0 wait ClearNow
            +0.2 key escape
            +0.2 click Done
            +0 wait Celebration
            +0 wait MeshContainer/ShownSticker/Card
            +0.2 key escape
            +0 wait {Racer}
            +1.5 click {Racer}
            +0 wait Swatches/List/fish
            +1 screenshot again.png
            """);

        // The name of the page and the underscore after it are cut off, which leaves the kind of
        // image.
        Assert.Equal(["UserColor", "UserComposite", "UserCompositeCustomMirrored", "UserUI_512"],
            Directory.GetFiles(Path.Combine(play.Data, "Data", "UserStickers"))
                .Select(file => Path.GetFileNameWithoutExtension(file)[(Racer.Length + 1)..]).Order(StringComparer.Ordinal));
        Assert.Contains("Orvane.Progression.NewStickerUnlocked\tint\t1", File.ReadAllText(Path.Combine(play.Data, "settings.txt")));
        using var again = SKBitmap.Decode(Path.Combine(play.Folder, "again.png"));
        var corner = again.GetPixel(320, 40);
        // The differences of the three channels are added up. The blue is 61, 143, 214, so a pixel
        // of 63, 141, 210 differs by 8 and passes.
        Assert.InRange(Math.Abs(corner.Red - Blue.Red) + Math.Abs(corner.Green - Blue.Green) + Math.Abs(corner.Blue - Blue.Blue), 0, 9);
    }
}
