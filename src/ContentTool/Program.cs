/*
 * Runs one command for each call: the switch matches the arguments by number and first word, and
 * its value is the exit code. That is 0 when all went well, 1 when problems were found or, for
 * "newer", something has changed, and 2 with the usage text when no pattern fits. Problems in the
 * content travel as ContentException to Report, which prints them to standard error and turns them
 * into 0 or 1. Build, check, sheet and outfits share one ResultCache.
 */
using ContentTool;
using ContentTool.Sounds;

const string Usage = """
    content build FOLDER OUTPUT [GAME LIBRARIES]    makes the packs of all content; with the compiled game it also checks all texts
    content check FOLDER                            the same, with the game as it was last built; also finds what is not translated and what a child could not colour
    content publish PACKS TREE                      writes what a web server needs to serve the worlds and pages
    content sheet FOLDER PICTURE                    shows all pages and stickers, also those of the bundles
    content outfits FOLDER PICTURE                  dresses all characters by chance
    content newer FILE PLACES...                    fails when something there has changed since the file
    content terms FOLDER CODE                       writes the classes through which code reaches the terms
    content types FOLDER CODE                       writes the registration of the classes that lie in the worlds' folders of the code
    content icon DRAWING FILE                       makes the icon that Windows shows, and a picture of it for others
    content speech FILE                             makes a voice line of the samples on standard input (44100 a second, one channel, 32-bit float)
    """;

var cache = new ResultCache(ResultCache.DefaultFolder);
switch (args)
{
    case ["build", var folder, var output]:
        return Build(folder, output, null);
    case ["build", var folder, var output, var game, var libraries]:
        return Build(folder, output, new GameAssembly(game, File.ReadAllLines(libraries)));
    case ["publish", var packs, var tree]:
        // Only file and access errors become a message and a 1; another exception still ends the
        // program with its stack trace.
        try
        {
            var published = new HostTree(packs, tree).Write();
            Console.WriteLine(published.Count == 0 ? "nothing has changed" : "new: " + string.Join(' ', published));
            return 0;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)      // a wrong folder
        {
            Console.Error.WriteLine(problem.Message);
            return 1;
        }
    case ["check", var folder]:
        string artifacts = Path.Combine(folder, "../artifacts");
        int errors =
            Report(folder, "error", new ContentBuild(folder, Path.Combine(artifacts, "content"), cache).Run(GameAssembly.LastBuilt(artifacts)));
        // The single | runs both reports, so the findings are printed even when the build has
        // already failed.
        return errors | Report(folder, "error", Findings.Of(new ContentFiles(folder, cache), Importers.Checks));
    case ["sheet" or "outfits", var folder, var picture]:
        var drawings = new ContentFiles(folder, cache);
        // SelectMany is lazy: Products() is called only while Save goes through the list, so the
        // errors are read after saving.
        var made = drawings.Make(Importers.All, others: false).SelectMany(made => made.Products());
        if (args[0] == "sheet")
        {
            ContactSheet.Save(made, picture);
        }
        else
        {
            OutfitSheet.Save(made, picture);
        }
        return Report(folder, "error", drawings.Errors);
    case ["newer", var file, .. var places]:
        // A missing file has the time of 1601, so that any existing place counts as newer and the
        // answer is 1. A missing place is never newer, and equal times don't count as a change.
        var since = File.GetLastWriteTimeUtc(file);
        return places.Any(place => File.GetLastWriteTimeUtc(place) > since || Directory.Exists(place)
            && new DirectoryInfo(place).EnumerateFileSystemInfos("*", SearchOption.AllDirectories).Any(f => f.LastWriteTimeUtc > since)) ? 1 : 0;
    case ["terms", var folder, var code]:
        try
        {
            // The text is parsed and the classes written out before AtomicFile.Write is called, so
            // a mistake in the terms leaves the old code file as it was.
            AtomicFile.Write(code,
                TermAccessors.Write(TermTable.Parse(Translation.English, File.ReadAllText(Path.Combine(folder, Translation.English)))));
            return 0;
        }
        catch (ContentException problem)
        {
            return Report(folder, "error", [problem]);
        }
    case ["types", var folder, var code]:
        AtomicFile.Write(code, WorldTypes.Write(folder));
        return 0;
    case ["icon", var drawing, var icon]:
        var face = new Drawing(new Source(drawing, null, File.ReadAllBytes(drawing), new Dictionary<string, byte[]>()));
        AtomicFile.Write(icon, IconFile.Encode(face));
        // The picture lands beside the icon: "art/app.ico" gives "art/app.png".
        AtomicFile.Write(Path.ChangeExtension(icon, ".png"), PngFile.Encode(face.Render(256, 256)));
        return 0;
    case ["speech", var line]:
        VoiceLine.Write(line, Console.OpenStandardInput());
        return 0;
    default:
        Console.Error.WriteLine(Usage);
        return 2;
}

int Build(string folder, string output, GameAssembly? types)
{
    var build = new ContentBuild(folder, output, cache);
    int errors = Report(folder, "error", build.Run(types));
    // Warnings are printed but don't count: a build that has nothing else returns 0.
    Report(folder, "warning", build.Warnings);
    return errors;
}

// the form in which compilers name a place: editors and the build's own summary understand it
static int Report(string folder, string kind, IReadOnlyCollection<ContentException> problems)
{
    // The same message is printed once, and sorting by file and line keeps the output in the same
    // order however the problems were collected.
    foreach (var problem in problems.DistinctBy(p => p.Message).OrderBy(p => p.File, StringComparer.Ordinal).ThenBy(p => p.Line))
    {
        Console.Error.WriteLine($"{Path.GetFullPath(Path.Combine(folder, problem.File))}({problem.Line}): {kind} CONTENT: {problem.Problem}");
    }
    return problems.Count == 0 ? 0 : 1;
}
