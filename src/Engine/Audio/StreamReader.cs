using NVorbis;

namespace Engine;

/// <summary>
/// Unpacks a long clip while it plays, and always keeps about a second in stock: a busy moment elsewhere can't be heard.
/// One thread fills the stock, another takes from it.
/// </summary>
sealed class StreamReader : ClipReader, IThreadPoolWorkItem
{
    const int Stock = 1 << 16;          // frames

    readonly AudioClip clip;
    readonly float[] stock;
    readonly Lazy<bool> opened;
    VorbisReader? vorbis;
    long filled, taken, missed;         // samples since the start
    long position;                      // samples since the clip's beginning
    int filling;
    volatile bool atEnd;

    public StreamReader(AudioClip clip) : base(clip.Channels)
    {
        this.clip = clip;
        stock = GC.AllocateUninitializedArray<float>(Stock * clip.Channels);
        opened = new Lazy<bool>(() =>
        {
            Fill(clip.Rate / 2);
            return true;
        });
        Task.Run(() => opened.Value);
    }

    public override bool IsReady => opened.IsValueCreated;

    /// <summary>Begins itself if no worker has.</summary>
    public override void Prepare() => _ = opened.Value;

    /// <summary>Is it time to fill up again?</summary>
    public bool IsLow => !atEnd && Volatile.Read(ref filled) - Volatile.Read(ref taken) < stock.Length / 2;

    /// <summary>Fills up on a thread of the system's own, so that the one that mixes never waits.</summary>
    public void FillLater()
    {
        if (Interlocked.Exchange(ref filling, 1) == 0)
        {
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        }
    }

    public void Execute()
    {
        Fill(Stock);
        Volatile.Write(ref filling, 0);
    }

    /// <summary>On a worker an error would end the program.</summary>
    public void Fill(int frames = Stock)
    {
        try
        {
            lock (stock)        // when the loudspeaker is lost the steps fill up too, while a worker may still be at it
            {
                Unpack(frames);
            }
        }
        catch (Exception error)
        {
            Log.Exception(error, $"StreamReader::Fill - '{clip.Name}' ends where it is damaged: {error.Message}");
            atEnd = true;
        }
    }

    void Unpack(int frames)
    {
        vorbis ??= clip.OpenFile();
        long end = Math.Min(filled + frames * Channels, Volatile.Read(ref taken) + stock.Length);
        while (filled < end && !atEnd)
        {
            long left = clip.Frames * Channels - position;      // the decoder may go on beyond the end: don't follow
            int at = (int)(filled % stock.Length);
            int count = (int)Math.Min(Math.Min(end - filled, left), stock.Length - at);
            count = count > 0 ? vorbis.ReadSamples(stock, at, count) : 0;
            position += count;
            Volatile.Write(ref filled, filled + count);
            if (count > 0)
            {
                continue;
            }
            if (Loop && position > 0)
            {
                vorbis = clip.OpenFile();       // the decoder's own way back loses the first stroke of some files
                position = 0;
            }
            else
            {
                atEnd = true;
            }
        }
    }

    public override int Peek(Span<float> into, int frames)
    {
        bool last = atEnd;              // ask before looking at the stock, which may grow meanwhile
        CatchUp();
        int wanted = frames * Channels;
        int there = (int)Math.Min(wanted, Volatile.Read(ref filled) - taken);
        int at = (int)(taken % stock.Length), first = Math.Min(there, stock.Length - at);
        stock.AsSpan(at, first).CopyTo(into);
        stock.AsSpan(0, there - first).CopyTo(into[first..]);
        if (last)
        {
            return there / Channels;
        }
        into[there..wanted].Clear();
        return frames;
    }

    public override void Skip(int frames)
    {
        long wanted = frames * Channels, there = Math.Min(wanted, Volatile.Read(ref filled) - taken);
        Volatile.Write(ref taken, taken + there);
        missed += wanted - there;
    }

    /// <summary>What came too late is left out, so that pieces that began together stay together.</summary>
    void CatchUp()
    {
        if (missed > 0)
        {
            long late = Math.Min(missed, Volatile.Read(ref filled) - taken);
            Volatile.Write(ref taken, taken + late);
            missed -= late;
        }
    }
}
