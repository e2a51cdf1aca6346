using System.Runtime.InteropServices;
using Engine;

namespace ContentTool.Sounds;

/// <summary>
/// Spoken lines are recorded, not derived: "voice/LANGUAGE/NAME.ogg" becomes the clip "Audio/VO/LANGUAGE/NAME".
/// What is said when the page "A.B.C" opens is "voice/en/pages/A/B/C.ogg". Their texts lie beside them and stay there.
/// </summary>
static class VoiceLine
{
    const double Loud = -19;        // LUFS
    const string Spoken = "voice/en/", OfPages = Spoken + "pages/";

    public static IEnumerable<Product> Make(Source source)
    {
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
        string path = source.Path.StartsWith(OfPages) ? StickerFiles.Voice(source with { Path = source.Path[Spoken.Length..] }) : $"Audio/VO/{source.Name}.ogg";
        yield return new Product(path, source.Bytes);
    }

    /// <summary>Makes a line as loud as all others.</summary>
    public static void Write(string file, Stream recording)
    {
        var bytes = new MemoryStream();
        recording.CopyTo(bytes);
        float[][] channels = [MemoryMarshal.Cast<byte, float>(bytes.ToArray()).ToArray()];
        AtomicFile.Write(file, OggFile.Write(Studio.Level(channels, Loud - Loudness.Whole(channels)), loops: false));
    }
}
