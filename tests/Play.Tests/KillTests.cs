/*
 * Kills the program while it saves and checks that the files left behind fit together.
 * KillWhilePlaying runs a script and kills at a chosen log line, while KillWhileSaving starts this
 * assembly as a process whose Main saves without end and reports each finished work. A lane keeps
 * its own folder over many kills, so each round starts from what the last one left. Before the
 * images are judged, FinishSaving completes or clears away what was cut off, and CountImages
 * compares their colours.
 */
using System.Diagnostics;
using System.Xml.Linq;
using Orvane;
using Orvane.Data;

namespace Play.Tests;

/// <summary>Ends the program at any moment, as a power cut does. Set ORVANE_KILLS=200 to do it so often.</summary>
[Collection(nameof(Alone))]
public class KillTests
{
    /// <summary>
    /// Done is the beginning of the line that Main writes after a work; KillWhileSaving reads the
    /// number behind it.
    /// </summary>
    const string Racer = "thundrake.Pack1.racer", Playset = "kelvaru.Pack1.Playsets.kavuro", Done = "done ";
    /// <summary>
    /// The lanes share out the kills: with four lanes, lane 1 takes the kills 1, 5, 9 and so on.
    /// Each has a folder and a seeded random of its own, so they do not disturb each other.
    /// </summary>
    const int Lanes = 4;

    /// <summary>To a page, with the bucket in the hand.</summary>
    const string OpenPage = $"""
        0 wait PlayButton
        +2.5 click PlayButton
        +0 wait thundrake
        +1.5 click thundrake
        +0 wait {Racer}
        +1 click {Racer}
        +0 wait FillBucket
        +1 click FillBucket

        """;

    /// <summary>To a character, with all caps in view.</summary>
    const string OpenCaps = """
        0 wait PlayButton
        +2.5 click PlayButton
        +0 wait DressUpTab
        +2 click DressUpTab
        +0 wait Character_quellin
        +1 click Character_quellin
        +0 wait CapsKind
        +1 click CapsKind

        """;

    /// <summary>
    /// Eight unless the variable says otherwise; text that is no number makes the whole class fail.
    /// The first test makes four times as many kills, 32 by default, since its kills are quicker.
    /// </summary>
    static readonly int kills = int.Parse(Environment.GetEnvironmentVariable("ORVANE_KILLS") ?? "8");

    /// <summary>Here a process of its own saves without pause, which leaves less time between the moments that matter.</summary>
    [Fact]
    public void Whenever_the_program_is_killed_every_finished_work_is_whole() => Parallel.For(0, Lanes, lane =>
    {
        using var play = new Play();
        var random = new Random(lane);
        for (int kill = lane; kill < kills * 4; kill += Lanes)
        {
            int finished = KillWhileSaving(play.Data, TimeSpan.FromMilliseconds(random.NextDouble() * 30));
            // The process may be killed after a work was saved but before it was reported, so one
            // more is allowed. After "done 5" both files must hold 5 or 6 entries; fewer would
            // mean that a finished work was lost.
            Assert.InRange(Count("Data/DressupManifest.xml", "DressupData"), finished, finished + 1);
            Assert.InRange(Count($"PlaysetSaves/{Playset}.xml", "SaveUnit"), finished, finished + 1);
            Assert.Equal(4, CountImages(play.Data));
            Assert.Empty(Directory.GetFiles(play.Data, "*.damaged*", SearchOption.AllDirectories));
        }

        int Count(string file, string element) => XElement.Load(Path.Combine(play.Data, file)).Descendants(element).Count();
    });

    [Fact]
    public void A_page_that_is_killed_while_it_is_saved_has_four_images_of_one_painting() => Parallel.For(0, Lanes, lane =>
    {
        using var play = new Play();
        var random = new Random(lane);
        for (int kill = lane; kill < kills; kill += Lanes)
        {
            // Within a lane the number goes up by four, so one painting never has the crayon of
            // the one before. Otherwise a mixture of old and new images would look like one
            // painting.
            KillWhilePlaying(play, OpenPage + $"""
                +0.1 click Crayon{kill % 9}
                +0.2 click 320,40
                +0.3 click Done
                +9 quit
                """, "click Done", () => WaitWhileSaving(play.Data, random));
            // None at all is right only as long as no save has come through; two or three would be
            // half a painting.
            Assert.True(CountImages(play.Data) is 4 or 0);
        }
    });

    /// <summary>Whatever the child does.</summary>
    [Fact]
    public void A_kill_takes_half_a_minute_of_work_at_most() => Parallel.ForEach(
        ((string Scene, string Script, string[] Kept)[])
        [
            ("SCN_MainMenu", OpenPage + """
                +0.1 click Crayon4
                +0.2 click 320,40
                """, [.. ((string[])["Color", "Composite", "UI_512", "CompositeCustomMirrored"]).Select(kind => $"Data/UserStickers/{Racer}_User{kind}.jpg")]),
            ("kavuro", """
                7 drag 990,230 800,400 500,420 in 1
                """, [$"PlaysetSaves/{Playset}.xml"]),
            ("decorate_coralund", """
                2 wait Kitchen
                +8 click Kitchen
                +1 click Play
                +3 drag 1140,370 700,420 300,400 in 0.8
                """, ["StickerBook/image_1.png", "StickerBook/UserData.txt"]),
            ("SCN_MainMenu", OpenCaps + """
                +0.5 click Card_crust-crown_0
                """, ["Data/UserStickers/princesses.quellin.body_0_UserComposite.jpg"]),
        ], made =>
    {
        using var play = new Play();
        // The resize names the size the window already has, so it merely marks the moment. It
        // comes 27 seconds after the last action of the child, and the kill follows at once, so
        // the work must have been saved without being asked for.
        KillWhilePlaying(play, made.Script + "\n+27 resize 1281x720\n", "resize", () => { }, made.Scene);
        FinishSaving(play.Data);
        Assert.All(made.Kept, file => Assert.True(File.Exists(Path.Combine(play.Data, file)), file));
    });

    /// <summary>
    /// Something stands in the way of every save, as a full disk would. It has gone when the window is closed once more. A double click closes it once:
    /// its second half would meet the window that has just opened again.
    /// </summary>
    [Fact]
    public void A_window_that_is_closed_over_work_without_room_opens_again_and_says_so()
    {
        using var play = new Play();
        string folder = Path.Combine(play.Data, "PlaysetSaves");
        // A file with the folder's name keeps the folder from being created, so the saves into it
        // fail.
        File.WriteAllText(folder, "");
        // The obstacle is removed when the log reaches the wait for the dialog, so a later attempt
        // to close finds room. This run is not killed but must end by itself.
        KillWhilePlaying(play, """
            7 drag 990,230 800,400 500,420 in 1
            +1 quit
            +0.2 quit
            +1 wait ErrorDialogView
            +5 quit
            +5 quit
            """, "wait ErrorDialogView", () => File.Delete(folder), "kavuro", ends: true);
        Assert.Contains("SaveUnit", File.ReadAllText(Path.Combine(folder, Playset + ".xml")));
    }

    [Fact]
    public void An_outfit_that_is_killed_while_it_is_saved_is_the_old_one_or_the_new_one() => Parallel.For(0, Lanes, lane =>
    {
        using var play = new Play();
        string folder = Path.Combine(play.Data, "Data"), pictures = Path.Combine(folder, "UserStickers");
        var random = new Random(lane);
        for (int kill = lane; kill < kills; kill += Lanes)
        {
            // The caps alternate within a lane: kill 1 puts on the crown, kill 5 the hat, kill 9
            // the crown again. So the outfit that is being saved differs from the one before.
            KillWhilePlaying(play, OpenCaps + $"""
                +0.5 click Card_{(kill / Lanes % 2 == 0 ? "crust-crown" : "rain-hat")}_0
                +1 click Back
                +9 quit
                """, "click Back", () => WaitWhileSaving(play.Data, random));
            FinishSaving(play.Data);
            var worn = XElement.Load(Path.Combine(folder, "DressupManifest.xml")).Descendants("DressupData").SingleOrDefault();
            // Manifest and pictures must agree: no entry and no pictures, or one entry and its
            // three pictures.
            Assert.Equal(worn == null ? 0 : 3, Directory.Exists(pictures) ? Directory.GetFiles(pictures).Length : 0);
            if (worn != null)
            {
                // The mask shows which cap the pictures were made with, since only the crown
                // covers this point. It must be the cap that the manifest names.
                var mask = Texture.Decode(File.ReadAllBytes(Path.Combine(pictures, "princesses.quellin.body_0_UserMask_512.png")));
                bool reachesUp = mask.GetPixel(256, mask.Height - 36).A > 0;
                Assert.Equal((string?)worn.Attribute("Caps") == "princesses.caps.crust-crown", reachesUp);
            }
        }
    });

    /// <summary>Until any moment of a save, and every other time until one in which its files are written.</summary>
    static void WaitWhileSaving(string data, Random random)
    {
        var since = Stopwatch.StartNew();
        double latest = random.Next(600);
        // Half the time the kill comes anywhere within 600 milliseconds. Otherwise it waits for
        // the first draft, for 8 seconds at most in case none is seen, and then up to 20
        // milliseconds more. The loops spin without sleeping, because a sleep is too coarse for
        // such short spans.
        if (random.Next(2) == 0)
        {
            while (since.Elapsed.TotalSeconds < 8 && Drafts(data).Length == 0)
            {
            }
            latest = since.Elapsed.TotalMilliseconds + random.NextDouble() * 20;
        }
        while (since.Elapsed.TotalMilliseconds < latest)
        {
        }
    }

    /// <summary>
    /// The folder is missing until something has been saved, and listing a missing folder would
    /// throw.
    /// </summary>
    static string[] Drafts(string data) => Directory.Exists(Path.Combine(data, "Data/UserStickers"))
        ? Directory.GetFiles(Path.Combine(data, "Data/UserStickers"), "*.tmp") : [];

    /// <summary>
    /// The action runs as soon as a line of the log contains the command, and the kill follows
    /// directly after it. With ends set there is no kill, and the program has to close by itself.
    /// </summary>
    static void KillWhilePlaying(Play play, string script, string command, Action wait, string scene = "SCN_MainMenu", bool ends = false)
    {
        string file = Path.Combine(play.Folder, "playing.txt");
        File.WriteAllText(file, script);
        File.AppendAllText(Path.Combine(play.Data, "settings.txt"), "Orvane.Painting.PaintingCurrentFTUEStep\tint\t2\n");       // no hint lies in the way
        using var program = play.Start("--scene", scene, "--size", "1280x720", "--script", file);
        // Read in the background, so that a program which writes many errors does not block on a
        // full pipe while only its log is being read.
        var errors = program.StandardError.ReadToEndAsync();
        var log = new List<string?>();
        do
        {
            log.Add(program.StandardOutput.ReadLine());
        }
        while (log[^1]?.Contains(command) == false);
        // A null line means that the output has ended before the command came, which also stops
        // the loop above. The errors can then be awaited, as their pipe closes with the program.
        if (log[^1] == null)
        {
            Assert.Fail($"it has ended by itself\n{string.Join('\n', log.TakeLast(40))}\n{errors.Result}");
        }
        wait();
        if (!ends)
        {
            program.Kill();
        }
        program.WaitForExit();
    }

    /// <summary>As the next run does.</summary>
    static void FinishSaving(string data)
    {
        // The order matters: what can be completed is completed first, and only the drafts that
        // still remain are deleted.
        new UserFiles(data).Finish();
        Array.ForEach(Drafts(data), File.Delete);
    }

    /// <summary>They must all show the same colour.</summary>
    static int CountImages(string data)
    {
        FinishSaving(data);
        string folder = Path.Combine(data, "Data", "UserStickers");
        string[] images = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.jpg") : [];
        var colors = images.Select(image => Texture.Decode(File.ReadAllBytes(image)))
            .Select(image => image.GetPixel(image.Width * 3 / 100, image.Height * 97 / 100).Vector).ToList();
        // Each image is compared with the first, with some room for rounding and compression.
        // Without images nothing is compared, so colors[0] is not reached.
        Assert.All(colors, color => Assert.InRange((color - colors[0]).Length(), 0, .03f));
        return images.Length;
    }

    /// <returns>How many works the process had finished.</returns>
    static int KillWhileSaving(string folder, TimeSpan afterTheFirst)
    {
        // The test assembly itself is started as a program, which leads to Main below with the
        // folder as its argument.
        using var saver = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, folder])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        int finished = 0;
        while (saver.StandardOutput.ReadLine() is { } line)
        {
            if (!line.StartsWith(Done))
            {
                continue;
            }
            // Only the first report sets off the kill, after a pause in which the process goes on
            // saving. The loop then empties the pipe, so the last number counts: if "done 6" and
            // "done 7" were written during the pause after "done 5", the result is 7.
            if (finished == 0)
            {
                Thread.Sleep(afterTheFirst);
                saver.Kill();
            }
            finished = int.Parse(line[Done.Length..]);
        }
        Assert.True(finished > 0, saver.StandardError.ReadToEnd());
        return finished;
    }

    /// <summary>The process that is killed. It goes on with what the one before has left.</summary>
    static void Main(string[] arguments)
    {
        var app = new TestApp(_ => GameTypes.Register(new TypeRegistry()), arguments[0], TestApp.BuiltIn);
        var (data, playsets) = (OrvaneDataService.Instance, PlaysetSaveManager.Instance);
        StickerImageType[] kinds =
            [StickerImageType.UserColor, StickerImageType.UserComposite, StickerImageType.UserCompositeCustomMirrored, StickerImageType.UserUI_512];
        // The number goes on from the stickers already saved: if 5 are there, the next work is 6.
        // This keeps it equal to the number of entries that the test counts.
        for (int work = playsets.StartPlayset(Playset).Length + 1; ; work++)
        {
            var picture = new Texture(256, 256);
            // The tone tells the works apart and wraps at 256: work 6 gives 222, work 7 gives 259
            // and so 3. Images from two neighbouring works would therefore differ clearly.
            picture.Pixels.Fill((byte)(work * 37));
            _ = data.SaveTogether(Racer, -1, kinds.ToDictionary(kind => kind, _ => picture));
            data.UnlockDressupSticker(Racer, work, null, 0, null, 0, null, 0, null, 0);
            playsets.AddStickerToCurrent(Racer, isProp: true);
            app.App.Settings.Set("works", work);
            app.App.Settings.Save();
            // The report is written only after this wait, so a number that has been read stands
            // for a work whose playset save has ended.
            app.Wait(playsets.SaveCurrentPlayset());
            Console.WriteLine(Done + work);
        }
    }
}
