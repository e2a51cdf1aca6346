using System.Runtime.InteropServices;

namespace ContentTool.Sounds;

/// <summary>
/// Spoken lines are recorded, not derived: "voice/LANGUAGE/NAME.ogg" becomes the clip "Audio/VO/LANGUAGE/NAME", and "pages/A/B/C.ogg" is said
/// when that page opens; clothes are like pages. Their texts lie beside them
/// and stay there: all of a folder in "lines.txt", that of a page in "C.txt".
/// </summary>
static class VoiceLine
{
    const double Loud = -19;        // LUFS

    /// <summary>Where the recordings of a text may lie.</summary>
    public static IEnumerable<string> RecordingsOf(string text) => !text.EndsWith(".txt") ? []
        : IsOfDrawing(text) ? [Path.ChangeExtension(text, ".ogg")]
        : [$"{Source.FolderOf(text)}/*.ogg", $"playsets/*/{Source.FolderOf(text)}/*.ogg"];

    public static IEnumerable<Product> Make(Source source)
    {
        if (source.Path.EndsWith(".txt"))
        {
            FindMissing(source);
        }
        if (!source.Path.EndsWith(".ogg"))
        {
            yield break;
        }
        try
        {
            SoundCheck.Check(OggFile.Read(source.Bytes), Loud, whole: true, loops: false);
        }
        catch (FormatException problem)
        {
            throw source.Error(null, $"{problem.Message} ('content speech' sets it right)");
        }
        yield return new Product(IsOfDrawing(source.Path) ? StickerFiles.Voice(source) : $"Audio/VO/{source.Name}.ogg", source.Bytes);
    }

    /// <summary>Makes a line as loud as all others.</summary>
    public static void Write(string file, Stream recording)
    {
        var bytes = new MemoryStream();
        recording.CopyTo(bytes);
        float[][] channels = [MemoryMarshal.Cast<byte, float>(bytes.ToArray()).ToArray()];
        AtomicFile.Write(file, OggFile.Write(Studio.Level(channels, Loud - Loudness.Whole(channels)), loops: false));
    }

    static bool IsOfDrawing(string path) => Placement.IsPage(path) || path.StartsWith("wardrobe/");

    static void FindMissing(Source text)
    {
        var recorded = text.With.Keys.Select(Path.GetFileNameWithoutExtension).ToHashSet();
        string[] lines = IsOfDrawing(text.Path) ? [Path.GetFileNameWithoutExtension(text.Path)] : text.Text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Split('|')[0].Trim() is { Length: > 0 } name && name[0] != '#' && !recorded.Contains(name))
            {
                throw text.Error(i + 1, $"nobody has spoken '{name}' yet: content/voice/speak does it");
            }
        }
    }
}
