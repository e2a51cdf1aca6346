namespace Engine;

/// <summary>Where a voice stands in its clip. The samples of all channels lie side by side: a frame.</summary>
abstract class ClipReader(int channels)
{
    public int Channels => channels;

    /// <summary>Begin again at the end. May change while the clip plays.</summary>
    public volatile bool Loop;

    /// <summary>Nothing would wait in <see cref="Prepare"/>.</summary>
    public virtual bool IsReady => true;

    /// <summary>Before the mixer's thread has it, which must never wait.</summary>
    public virtual void Prepare() { }

    /// <summary>Copies the next frames without moving on. Fewer than asked for means that the clip ends there.</summary>
    public abstract int Peek(Span<float> into, int frames);

    public abstract void Skip(int frames);
}

/// <summary>Reads a clip that is unpacked as a whole.</summary>
/// <param name="unpacked">A worker has been asked for it. It is no task, for who waits for one waits for all that the workers have to do before.</param>
sealed class KeptReader(Lazy<short[]> unpacked, int channels) : ClipReader(channels)
{
    short[] samples = [];
    int position;       // in samples, not frames

    public override bool IsReady => unpacked.IsValueCreated;

    /// <summary>Does the unpacking itself if no worker has begun with it.</summary>
    public override void Prepare()
    {
        try
        {
            samples = unpacked.Value;
        }
        catch (OutOfMemoryException error)
        {
            Log.Exception(error, "KeptReader::Prepare - a sound is left out");
            samples = new short[Channels];      // all others that begin now are heard
        }
    }

    public override int Peek(Span<float> into, int frames)
    {
        int at = position, done = 0, wanted = frames * Channels;
        while (done < wanted)
        {
            if (at >= samples.Length)
            {
                if (!Loop)
                {
                    break;
                }
                at = 0;
            }
            int count = Math.Min(wanted - done, samples.Length - at);
            for (int i = 0; i < count; i++)
            {
                into[done + i] = samples[at + i] * (1f / short.MaxValue);
            }
            at += count;
            done += count;
        }
        return done / Channels;
    }

    public override void Skip(int frames)
    {
        position += frames * Channels;
        if (Loop)
        {
            position %= samples.Length;
        }
    }
}
