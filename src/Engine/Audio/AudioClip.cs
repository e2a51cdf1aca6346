using System.Buffers.Binary;
using NVorbis;

namespace Engine;

/// <summary>
/// A sound as it lies in its file (Ogg Vorbis). A short one is unpacked by a worker when it is first played, and kept;
/// a long one is unpacked in pieces while it plays.
/// </summary>
public sealed class AudioClip
{
    const float LongestKept = 12;       // seconds

    byte[]? file;
    Lazy<short[]>? samples;

    public AudioClip(string name, byte[] file)
    {
        Name = name;
        this.file = file;

        // the first page tells channels and rate, the last one the length: no need to unpack anything for them
        var bytes = file.AsSpan();
        int last = bytes.LastIndexOf("OggS"u8);
        if (last <= 0 || !bytes[28..].StartsWith("\u0001vorbis"u8))
        {
            throw new FormatException("this is no Ogg Vorbis file");
        }
        Channels = bytes[39];
        Rate = BinaryPrimitives.ReadInt32LittleEndian(bytes[40..]);
        Frames = BinaryPrimitives.ReadInt64LittleEndian(bytes[(last + 6)..]);
        if (Channels is not (1 or 2) || Rate is <= 0 or > 192000 || Frames <= 0)
        {
            throw new FormatException($"{Channels} channels, {Rate} samples a second, {Frames} samples: this can't be played");
        }
    }

    /// <summary>A sound that the program makes itself.</summary>
    /// <param name="samples">-1 to 1; with two channels left and right by turns.</param>
    public AudioClip(string name, ReadOnlySpan<float> samples, int channels = 1, int rate = Audio.Rate)
    {
        (Name, Channels, Rate, Frames) = (name, channels, rate, samples.Length / channels);
        var packed = new short[samples.Length];
        Pack(samples, packed);
        this.samples = new Lazy<short[]>(packed);
    }

    public string Name { get; }
    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Samples of each channel.</summary>
    public long Frames { get; }

    /// <summary>Seconds.</summary>
    public float Length => Frames / (float)Rate;

    internal ClipReader Open()
    {
        var kept = samples;
        if (kept == null)
        {
            if (Length > LongestKept)
            {
                return new StreamReader(this);
            }
            samples = kept = new Lazy<short[]>(Unpack);
            Task.Run(() => kept.Value);
        }
        return new KeptReader(kept, Channels);
    }

    internal VorbisReader OpenFile() => new(new MemoryStream(file!, writable: false));

    short[] Unpack()
    {
        short[] unpacked;
        try
        {
            unpacked = new short[Frames * Channels];
        }
        catch (OutOfMemoryException)
        {
            samples = null;     // when it is played again there may be some
            throw;
        }
        try
        {
            using var vorbis = OpenFile();
            var piece = new float[4096];
            int done = 0;

            // the decoder may go on beyond the end: don't follow
            while (done < unpacked.Length && vorbis.ReadSamples(piece, 0, Math.Min(piece.Length, unpacked.Length - done)) is > 0 and var count)
            {
                Pack(piece.AsSpan(0, count), unpacked.AsSpan(done));
                done += count;
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, $"AudioClip::Unpack - '{Name}' is silent where it is damaged: {error.Message}");
        }
        file = null;
        return unpacked;
    }

    static void Pack(ReadOnlySpan<float> from, Span<short> to)
    {
        for (int i = 0; i < from.Length; i++)
        {
            to[i] = (short)MathF.Round(Math.Clamp(from[i], -1, 1) * short.MaxValue);
        }
    }
}
