using ContentTool;
using ContentTool.Sounds;
using Engine;

if (args is ["sheet", var pack, var picture])
{
    ContactSheet.Save(AssetPack.Open(pack), picture);
    return 0;
}
if (args is ["speech", var line])
{
    VoiceLine.Write(line, Console.OpenStandardInput());
    return 0;
}
if (args is not ["build", var folder, var output])
{
    Console.Error.WriteLine("""
        content build FOLDER OUTPUT     makes the packs of all content
        content sheet PACK PICTURE      shows all pages and stickers of a pack
        content speech FILE             makes a voice line of the samples on standard input (44100 a second, one channel, 32-bit float)
        """);
    return 2;
}
var errors = new ContentBuild(folder, output, new ResultCache(ResultCache.DefaultFolder)).Run();
foreach (var error in errors.OfType<ContentException>().OrderBy(e => e.File, StringComparer.Ordinal).ThenBy(e => e.Line))
{
    // the form in which compilers name a place: editors and the build's own summary understand it
    Console.Error.WriteLine($"{Path.GetFullPath(Path.Combine(folder, error.File))}({error.Line}): error CONTENT: {error.Problem}");
}
return errors.Count == 0 ? 0 : 1;
