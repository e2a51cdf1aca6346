/*
 * Plays scripted visits to a playset in the real program and checks that stickers dragged onto the
 * stage come back later. Evidence comes from two places: the save file in the play's data folder,
 * read by Saved, and screenshots in its folder, compared as averaged colours through Tone and
 * Distance. One test leaves by the menu and returns within a single run; the other kills the
 * program and starts it again on the same data.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Play.Tests;

public class StickerTests
{
    const string Savanna = "scn_kvr_Kavuro", Card = "Card_kelvaru.Pack1", Sticker = "Base_Sticker_Template";

    /// <summary>The camera's flight ends and the side bar comes.</summary>
    const string Arrive = $"+0 wait {Card}.zebra\n+4.5 wait {Card}.zebra";

    [Fact]
    public void All_that_was_placed_stands_there_again_after_the_way_home_and_back()
    {
        using var play = new Play();
        play.Run("SCN_MainMenu", $"""
            0 wait PlayButton
            +2.5 click PlayButton
            +0 wait PlayTab
            +1.5 click PlayTab
            +1.5 click Theatre_kavuro
            {Arrive}
            +0 screenshot empty.png
            +0 drag {Card}.ovambe 800,640 740,680 in 0.5
            +0.7 drag 755,470 400,650 110,650 in 0.5            # and into the bin
            +0.7 drag {Card}.zebra 600,640 740,680 in 0.5       # turned round on its way
            +0.7 drag {Card}.turtle 700,420 405,480 in 0.5      # onto the tray
            +0.7 drag {Card}.tavik 800,300 475,260 in 0.5       # let go in the sky
            +0.7 drag {Card}.giraffe 700,600 300,680 in 0.5
            +0.7 wheel 1080,400 -30                             # the props end the list
            +1.5 drag {Card}.crown 900,400 775,500 in 0.5         # onto the zebra
            +0.7 drag {Card}.flower 700,600 590,700 in 0.5
            +1.5 screenshot left.png
            +0 click BackButton
            +0 wait Theatre_kavuro
            +1.5 click Theatre_kavuro
            {Arrive}
            +0 wait Slot/{Sticker}
            +0 wait {Sticker}/{Sticker}
            +0 screenshot back.png
            +0 hold {Card}.ovambe 700,600 600,690 in 0.5        # in the hand when the window is closed
            """);

        // Dictionary keys come in the order of the file here, so this checks the saved order too.
        // The first ovambe went into the bin, so the one listed is the second, still held when the
        // program closed; had both been saved, ToDictionary would have thrown on the double key.
        var saved = Saved(play);
        Assert.Equal(["zebra", "turtle", "tavik", "giraffe", "ovambe", "crown", "flower"], saved.Keys);
        // Each faces the way it was last dragged: the zebra from x 600 to 740, the giraffe from
        // 700 to 300.
        Assert.Equal(("Right", "Left"), (saved["zebra"].Element("FacingDirection")!.Value, saved["giraffe"].Element("FacingDirection")!.Value));
        // It was let go at y 260, yet its saved height must be that of the ground.
        Assert.Equal(0, (float)saved["tavik"].Element("Position")!.Attribute("y")!, .05f);
        // Tavik stands far back, behind an animal that drinks
        foreach (var (x, y) in new[] { (760, 480), (400, 250), (290, 440), (775, 375), (590, 512) })
        {
            var left = Tone(play, "left.png", x, y);
            // The empty stage is the yardstick: if it differs from the left picture by 90, the
            // returned one may differ by 44 at most. Where no sticker changed the picture, empty
            // is 0 and the check fails, so a blank stage can't pass.
            int back = Distance(left, Tone(play, "back.png", x, y)), empty = Distance(left, Tone(play, "empty.png", x, y));
            Assert.True(back < empty / 2, $"at {x},{y} it differs by {back} from how it was left, the empty stage by {empty}");
        }
    }

    [Fact]
    public void Two_taps_lead_to_colouring_the_new_colours_stand_in_the_scene_and_a_kill_loses_only_what_came_after()
    {
        using var play = new Play();
        string script = Path.Combine(play.Folder, "visit.txt");
        File.WriteAllText(script, $"""
            {Arrive}
            +0 drag {Card}.zebra 500,640 660,700 in 0.5
            +1 click 710,430
            +0.3 click 710,430
            +0 wait PinchHint
            +0.4 click Yes
            +0.3 click FillBucket
            +0.2 click Crayon4
            +0.2 click 500,520
            +0.5 click Done
            +0 wait PlaysetRewardOverlay
            +4 screenshot coloured.png
            +0 drag {Card}.turtle 700,600 300,680 in 0.5
            +0.5 move 1,1
            """);
        using (var program = play.Start("--scene", Savanna, "--size", "1280x720", "--script", script))
        {
            // Drains the error pipe; if it filled up, the program would block while writing to it.
            _ = program.StandardError.ReadToEndAsync();
            // Follows the output until the script's last step is reported, which puts the kill
            // after the turtle's drag. The end of the output also ends the loop.
            while (program.StandardOutput.ReadLine() is { } line && !line.EndsWith("move 1,1"))
            {
            }
            // A kill leaves no time for saving on the way out, so only what was already on disk
            // survives: the zebra, but not the turtle dragged after the colouring.
            program.Kill();
            program.WaitForExit();
        }
        play.Run(Savanna, $"{Arrive}\n+0 screenshot again.png");

        Assert.Equal(["zebra"], Saved(play).Keys);
        Assert.All(["coloured.png", "again.png"],
            picture => Assert.True(Tone(play, picture, 690, 490) is var tone && tone.Blue > tone.Red + 50, $"{picture} shows no blue zebra"));
    }

    /// <summary>
    /// Keyed by the last part of the ID, so that "Pack1.zebra" would become "zebra". Single throws
    /// unless exactly one save file exists.
    /// </summary>
    static Dictionary<string, XElement> Saved(Play play) =>
        XElement.Load(Directory.GetFiles(Path.Combine(play.Data, "PlaysetSaves"), "*.xml").Single())
        .Descendants("SaveUnit").ToDictionary(unit => unit.Element("StickerID")!.Attribute("StickerID")!.Value.Split('.')[^1]);

    /// <summary>The mean colour round a pixel: stickers breathe.</summary>
    static SKColor Tone(Play play, string file, int x, int y)
    {
        using var picture = SKBitmap.Decode(Path.Combine(play.Folder, file));
        // Takes a square of 20 by 20 pixels, from x - 10 to x + 9 and likewise in y: i = 45 is
        // column 5 of row 2, the pixel x - 5, y - 8.
        var near = Enumerable.Range(0, 400).Select(i => picture.GetPixel(x - 10 + i % 20, y - 10 + i / 20)).ToList();
        return new SKColor((byte)near.Average(c => c.Red), (byte)near.Average(c => c.Green), (byte)near.Average(c => c.Blue));
    }

    static int Distance(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);
}
