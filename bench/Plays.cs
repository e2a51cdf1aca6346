/*
 * Measures the program from outside, in runs that a script drives on a screen of their own. Apart
 * from the peer's, a play builds a Session, waits until a mark shows up in the program's output
 * and reads processor time and memory while the process still lives. Where it needs the times of
 * frames or log lines, it then ends the program and reads its trace. The plays are lazy sequences:
 * nothing starts before someone enumerates them, and a second enumeration is a new run. Marks have
 * to be awaited in the script's order, since the output is consumed while it is searched.
 */
using Engine;

namespace Bench;

/// <summary>Each play runs the program once and gives its figures.</summary>
sealed class Plays(string program)
{
    /// <summary>
    /// Small also becomes the peer's switch "--1024x768", so both programs are scribbled on at the
    /// same size.
    /// </summary>
    const string Small = "1024x768", Usual = "1280x720", Page = "thundrake.Pack1.racer";

    /// <summary>Commands that change nothing, and stand in the log with their time.</summary>
    const string Mark = "move 1,1", LastMark = "move 2,2", OpenMark = "move 3,3";

    /// <summary>
    /// The way from the home scene to a page that is ready for colouring. Rest and Colouring put it
    /// before their own commands, and have to begin in SCN_MainMenu, where PlayButton is awaited.
    /// </summary>
    const string OpenPage = $"""
        0 wait PlayButton
        +2.5 click PlayButton
        +2 click thundrake
        +1.5 click {Page}
        +0 wait InTheLines
        """;

    /// <summary>
    /// World picks from these with i % 10, so fewer than ten would throw. Paintings needs a picture
    /// in the content pack for each name.
    /// </summary>
    static readonly string[] Animals = ["zebra", "giraffe", "elephant", "hippo", "rhino", "ostrich", "flamingo", "turtle", "tavik", "ovambe"];

    public IEnumerable<Figure> Start()
    {
        using (var splash = new Session(program, Usual, null, $"0.2 {Mark}"))
        {
            splash.Program.WaitUntilItSays(Mark);
            var trace = splash.End();
            // Started and the frames are on the same system stopwatch, so their difference is the
            // time from just before the process starts to the end of its first picture.
            yield return new("start_first_picture", trace.Frames.First(frame => frame.Drawn).End - splash.Started, "s");
        }
        // The 0.2 seconds between the marks leave time for a picture after the first one; without
        // such a picture NextPicture would throw.
        using var home = new Session(program, Usual, "SCN_MainMenu", $"0 wait PlayButton\n+0 {Mark}\n+0.2 {LastMark}");
        home.Program.WaitUntilItSays(LastMark);
        var opened = home.End();
        yield return new("start_home", opened.NextPicture(opened.TimeOf(Mark)).End - home.Started, "s");
    }

    /// <summary>Most costs include the start, as the peer's do.</summary>
    public IEnumerable<Figure> Scribble()
    {
        using var session = new Session(program, Small, "SCN_Painting", $"0 wait InTheLines\n+1 click InTheLines\n+0.5 {Mark}");
        session.Program.WaitUntilItSays(Mark);
        // Taken once the page stands open, so that the second figure holds the strokes alone,
        // while the first one has the start in it too.
        double before = session.Program.ProcessorSeconds;
        session.Screen.Scribble();
        yield return new("scribble_processor", session.Program.ProcessorSeconds, "s");
        yield return new("scribble_strokes_processor", session.Program.ProcessorSeconds - before, "s");
        // Memory is read before End, because the figures come from the living process and its
        // entry in /proc.
        yield return new("scribble_memory", session.Program.MostMegabytes, "MB");
        yield return new("scribble_own_memory", session.Program.OwnMegabytes, "MB");
        var trace = session.End();
        var moves = trace.Frames.Where(frame => frame.Moved).ToArray();
        // The span goes from the first frame with a move to the last, but frames without a move
        // inside it count too.
        yield return Figure.Milliseconds("scribble_slowest_frame", trace.Between(moves[0].Begin, moves[^1].End).Max(frame => frame.Seconds));
        yield return new("scribble_moves_shown_in_their_frame", 100.0 * moves.Count(frame => frame.Drawn) / moves.Length, "%");
    }

    public static IEnumerable<Figure> PeerScribble()
    {
        const string peer = "/usr/bin/tuxpaint";
        // Without the peer the sequence is empty, and the report simply has no peer figures.
        if (!File.Exists(peer))
        {
            yield break;
        }
        var folder = Directory.CreateTempSubdirectory("orvane-bench-");
        // The program is closed before its screen, and both before the folder that it saves into
        // is deleted.
        using (var screen = new Desk(Small))
        using (var running = new Running(screen.Start(peer, ["--" + Small, "--nolockfile", "--nosysfonts", "--startblank", "--savedir", folder.FullName])))
        {
            Thread.Sleep(TimeSpan.FromSeconds(7));      // it doesn't say when its title picture has gone
            double before = running.ProcessorSeconds;
            screen.Scribble();
            yield return new("peer_scribble_processor", running.ProcessorSeconds, "s");
            yield return new("peer_scribble_strokes_processor", running.ProcessorSeconds - before, "s");
            yield return new("peer_scribble_memory", running.MostMegabytes, "MB");
            yield return new("peer_scribble_own_memory", running.OwnMegabytes, "MB");
        }
        folder.Delete(recursive: true);
    }

    /// <summary>On a page that was opened from the list: only then its music plays.</summary>
    public IEnumerable<Figure> Rest()
    {
        using var session = new Session(program, Usual, "SCN_MainMenu", $"{OpenPage}\n+4 {Mark}");
        session.Program.WaitUntilItSays(Mark);
        // The mark is the script's last command, so the ten seconds pass without input. A result
        // of 0.5 s would be 5 percent of one core.
        double before = session.Program.ProcessorSeconds;
        Thread.Sleep(TimeSpan.FromSeconds(10));
        yield return new("rest_processor", session.Program.ProcessorSeconds - before, "s");
    }

    /// <summary>A page is opened from the list, gets 24 long strokes, loses the last one and is saved.</summary>
    public IEnumerable<Figure> Colouring()
    {
        // Each stroke is a bent line over the page: the first goes from 340,60 to 940,660, the
        // last from 340,635 to 940,85, and all end at 340,360.
        string strokes = string.Concat(Enumerable.Range(0, 24).Select(i => $"+0.1 drag 340,{60 + i * 25} 940,{660 - i * 25} 340,360 in 0.3\n"));
        using var session = new Session(program, Usual, "SCN_MainMenu", $"""
            {OpenPage}
            +1.5 click InTheLines
            {strokes}
            +0.5 click Undo
            +1 click Done
            +0 wait Celebration
            +0 {Mark}
            """);
        session.Program.WaitUntilItSays(Mark);
        var trace = session.End();
        // from the closed curtain to the page behind it
        double closed = trace.FrameAt(trace.TimeOf("to SCN_Painting")).Begin, undo = trace.TimeOf("click Undo"), done = trace.TimeOf("click Done");
        double saved = trace.TimeOf("PageSaver::");
        // Example: if the frame with the scene change begins at 10.00 s, Init is logged at 10.40
        // and the next picture is finished at 10.43, the page took 430 ms.
        yield return Figure.Milliseconds("page_open", trace.NextPicture(trace.TimeOf("[PaintingManager::Init]")).End - closed);
        // Half a second is looked at, which ends before the script clicks Done a second after
        // Undo.
        yield return Figure.Milliseconds("undo_24_layers", trace.Between(undo, undo + 0.5).Max(frame => frame.Seconds));
        yield return Figure.Milliseconds("page_save", saved - done);
        // The last frame that touches the span, around the log line of the save, is left out. Max
        // throws on an empty sequence, so at least two frames have to touch it.
        yield return Figure.Milliseconds("page_save_slowest_frame", trace.Between(done, saved).SkipLast(1).Max(frame => frame.Seconds));
    }

    /// <summary>One after the other; the savanna is their measure.</summary>
    public IEnumerable<Func<IEnumerable<Figure>>> Worlds() =>
        from world in AllWorlds() select (Func<IEnumerable<Figure>>)(() => World(world.Name, world.Id));

    /// <summary>
    /// Names its world directly, so it doesn't depend on what the playset records say.
    /// </summary>
    public IEnumerable<Figure> Savanna() => World("kavuro", "kelvaru.Pack1.Playsets.kavuro");

    /// <summary>
    /// The folder is listed as soon as this is called, relative to the working directory, but the
    /// records are read only when the result is enumerated. They are searched as plain text: one
    /// without menuOrder is left out, and one that has it must also have a playsetID, or the index
    /// 1 throws.
    /// </summary>
    static IEnumerable<(string Name, string Id)> AllWorlds() => Directory.GetFiles("content/playsets", "playset.xml", SearchOption.AllDirectories)
        .Select(record => (Name: Path.GetFileName(Path.GetDirectoryName(record)!), Text: File.ReadAllText(record)))
        .Where(world => world.Text.Contains("menuOrder=")).OrderBy(world => world.Name)
        .Select(world => (world.Name, world.Text.Split("playsetID=\"")[1].Split('"')[0]));

    /// <summary>A child goes in from the play menu, where 30 stickers stand already, which it has coloured.</summary>
    IEnumerable<Figure> World(string name, string id)
    {
        // Sticker 17 is the turtle, instance 1, at x = 9 * 1.1 - 4.5 = 5.4 and z = 1.39. Three
        // stickers of an animal share their x and stand 1.7 apart in z.
        var stickers = Enumerable.Range(0, 30).Select(i =>
            $"""<SaveUnit><StickerID StickerID="kelvaru.Pack1.{Animals[i % 10]}" Instance="{i / 10}" /><Position x="{i * 7 % 10 * 1.1 - 4.5}" y="0" z="{i * 0.17 - 1.5}" /></SaveUnit>""");
        string theatre = "Theatre_" + name;
        // OpenMark stands for the stickers being there, and the five seconds from Mark to LastMark
        // are the ones measured for speed. Session appends to files, so the settings.txt given
        // here adds a line to the session's own settings instead of replacing them.
        using var session = new Session(program, Usual, "SCN_MainMenu", $"""
            0 wait PlayButton
            +2.5 click PlayButton
            +1.5 click PlayTab
            +0 wait {theatre}
            +1.5 click {theatre}
            +0 wait Base_Sticker_Template
            +0 {OpenMark}
            +7 {Mark}
            +5 {LastMark}
            """, files: [Session.TextFile($"PlaysetSaves/{id}.xml", $"<PlaysetSave><Stickers>{string.Concat(stickers)}</Stickers></PlaysetSave>"),
                Session.TextFile("settings.txt", $"Orvane.Playset.LastPlayed\ttext\t{id}\n"), .. Paintings()]);
        session.Program.WaitUntilItSays(LastMark);
        yield return new(name + "_memory", session.Program.Megabytes, "MB");
        yield return new(name + "_own_memory", session.Program.OwnMegabytes, "MB");
        var trace = session.End();
        double from = trace.TimeOf(Mark), to = trace.TimeOf(LastMark);
        var pictures = trace.Between(from, to).Where(frame => frame.Drawn).ToArray();
        // Intervals count, not pictures: 301 pictures in 5 seconds are 300 / 5 = 60 fps.
        yield return new(name + "_30_stickers", (pictures.Length - 1) / (to - from), "fps");
        yield return Figure.Milliseconds(name + "_frame", pictures.Average(frame => frame.Seconds));
        // 300 pictures of 4 ms each within 5 seconds give 1.2 / 5, or 24 percent.
        yield return new(name + "_drawing", pictures.Sum(frame => frame.Seconds) / (to - from) * 100, "% of the time");
        double entered = trace.TimeOf("click " + theatre);
        yield return Figure.Milliseconds(name + "_open", trace.NextPicture(trace.TimeOf(OpenMark)).End - entered);
        // Looks at the thread's processor time, so waiting doesn't count, and goes on to Mark,
        // seven seconds after the stickers appeared.
        yield return Figure.Milliseconds(name + "_open_slowest_frame", trace.Between(entered, from).Max(frame => frame.Processor));
    }

    /// <summary>What the program keeps of the animals' pages once they are coloured, here as they were drawn.</summary>
    IEnumerable<(string Path, byte[] Bytes)> Paintings()
    {
        const int thumbnailSide = 512;
        using var content = AssetPack.Open(Path.Combine(Path.GetDirectoryName(program)!, "content.pack"));
        foreach (string animal in Animals)
        {
            var page = Texture.Decode(content.Read($"Core/IPs/kelvaru/Pack1/Textures/tex_{animal}_color.png")!);
            // One picture serves for all three kinds, which makes 30 files for ten animals. The
            // thumbnail's side has to agree with the number in its kind.
            foreach (var (kind, picture) in new[] { ("Color", page), ("Composite", page), ("UI_512", page.Resized(thumbnailSide, thumbnailSide)) })
            {
                yield return ($"Data/UserStickers/kelvaru.Pack1.{animal}_User{kind}.jpg", picture.EncodeJpeg());
            }
        }
    }

    /// <summary>A world comes from a host while the child looks at the others.</summary>
    public IEnumerable<Figure> Download()
    {
        using var host = new WorldHost(program);
        // The click asks for the world, escape leaves it, and the long drag keeps the menu moving
        // while pieces arrive from the host. The host is declared first, so it outlives the
        // session.
        using var session = new Session(program, Usual, "SCN_MainMenu", $"""
            0 wait PlayButton
            +2.5 click PlayButton
            +1.5 click PlayTab
            +0 wait Theatre_kavuro
            +2 {Mark}
            +0 click Theatre_kavuro
            +1 key escape
            +0.5 drag 900,400 300,400 900,400 in 4
            +0 {LastMark}
            """, host.Address);
        session.Program.WaitUntilItSays(LastMark);
        var trace = session.End();
        yield return Figure.Milliseconds("download_slowest_frame",
            trace.Between(trace.TimeOf(Mark), trace.TimeOf(LastMark)).Max(frame => frame.Processor));
    }

    /// <summary>Round after round through every activity and world, where a sticker is shown round and thrown away again. The memory is read at the same place of a round, when all has settled.</summary>
    public IEnumerable<Figure> Hour()
    {
        // A round is the text beside the benchmark, then a visit to each world, then the colouring
        // tab, where Mark is said once. The empty line in the raw string ends each world's last
        // command with a line break.
        string round = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "round.txt")) + string.Concat(AllWorlds().Select(world => $"""
            +1.5 click Theatre_{world.Name}
            +0 wait PlayMenu/BackButton
            +4 drag 990,230 800,400 450,520 50,670 in 1.5
            +1 click 480,170
            +0.5 drag 700,120 200,120 in 1
            +1.5 key escape
            +0 wait Theatre_{world.Name}

            """)) + $"+1.5 click ColouringTab\n+0 wait GalleryButton\n+8 {Mark}\n";
        // A hundred rounds have to last longer than the hour, so a round must take more than 36
        // seconds; otherwise the wait for the next mark can't be met.
        using var session = new Session(program, Usual, "SCN_MainMenu", "0 wait PlayButton\n+2.5 click PlayButton\n" + string.Concat(Enumerable.Repeat(round, 100)), traced: false);
        // The order matters: the first call consumes the first round's mark, and the second goes
        // on from there. From 300 to 330 MB is a growth of 10 percent.
        double early = MemoryAfter(minutes: 0), late = MemoryAfter(minutes: 60);
        yield return new("hour_memory_after_the_first_round", early, "MB");
        yield return new("hour_memory_at_the_end", late, "MB");
        yield return new("hour_memory_growth", (late / early - 1) * 100, "%");

        // Reads the memory at one mark after another and returns the first reading at or after the
        // given minute. With 0 that is the very next mark.
        double MemoryAfter(int minutes)
        {
            double passed, memory;
            do
            {
                session.Program.WaitUntilItSays(Mark);
                (passed, memory) = ((Trace.Now - session.Started) / 60, session.Program.Megabytes);
                // Progress goes to the error stream, apart from the figures on standard output.
                Console.Error.WriteLine($"after {passed:0} minutes {memory:0} MB");
            }
            while (passed < minutes);
            return memory;
        }
    }
}
