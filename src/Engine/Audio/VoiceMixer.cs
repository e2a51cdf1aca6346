namespace Engine;

/// <summary>Hears what is played, in pairs of left and right. Called on the mixer's thread.</summary>
public delegate void AudioTap(ReadOnlySpan<float> samples);

/// <summary>
/// Adds up all voices and counts samples. Runs on the device's thread, or within the program's step while there is no device.
/// Takes no memory while it runs, and shares a lock with the program only for the moment in which new voices are handed over.
/// </summary>
sealed class VoiceMixer
{
    const int Block = 512;              // 12 ms: the shortest fade

    readonly Lock handover = new();

    /// <summary>A device that comes or goes may meet the program's step here.</summary>
    readonly Lock mixing = new();
    readonly List<Voice> arriving = new(256), voices = new(256);
    readonly float[] workspace = new float[(Block * Voice.HighestSpeed + 2) * 2];
    long position;
    float volume = 1;

    /// <summary>Samples mixed since the start: the clock for everything that must sound together.</summary>
    public long Position => Volatile.Read(ref position);

    /// <summary>Fades out and plays nothing more until it is taken back. The clock stands still meanwhile.</summary>
    public volatile bool Paused;

    public AudioTap? Tap;

    /// <summary>All voices of one call begin at the same sample, unless they were scheduled.</summary>
    public void Start(List<Voice> together)
    {
        if (together.Count > 0)
        {
            lock (handover)
            {
                arriving.AddRange(together);
            }
        }
    }

    /// <summary>Fills the space with what sounds next. False when the mixer is paused and nothing came.</summary>
    public bool Mix(Span<float> output, bool realTime)
    {
        if (Paused && volume == 0)
        {
            return false;
        }
        lock (mixing)
        {
            MixVoices(output, realTime);
        }
        Tap?.Invoke(output);
        return true;
    }

    void MixVoices(Span<float> output, bool realTime)
    {
        lock (handover)
        {
            voices.AddRange(arriving);
            arriving.Clear();
        }
        output.Clear();
        for (var rest = output; rest.Length > 0;)
        {
            var block = rest[..Math.Min(rest.Length, Block * 2)];
            foreach (var voice in voices)
            {
                if (!voice.IsOver)
                {
                    voice.AddTo(block, workspace, position, realTime);
                }
            }
            Finish(block);
            Volatile.Write(ref position, position + block.Length / 2);
            rest = rest[block.Length..];
        }
        voices.RemoveAll(static v => v.IsOver);
    }

    /// <summary>The pause's fade, and a ceiling that bends what adds up to too much instead of cutting it.</summary>
    void Finish(Span<float> block)
    {
        const float knee = 0.5f, bend = 0.25f;
        float target = Paused ? 0 : 1, add = (target - volume) / block.Length;
        for (int i = 0; i < block.Length; i++)
        {
            volume += add;
            float sample = block[i] * volume, size = MathF.Abs(sample);
            block[i] = size < knee ? sample : MathF.CopySign(knee + bend * MathF.Tanh((size - knee) / bend), sample);
        }
        volume = target;
    }
}
