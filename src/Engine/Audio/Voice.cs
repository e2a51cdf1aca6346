namespace Engine;

/// <summary>
/// One clip that is being played. The program sets how it shall sound; the mixer, on its own thread, follows
/// within a block, so that no change can be heard as a click.
/// </summary>
sealed class Voice(AudioSource source, AudioClip clip, long start)
{
    /// <summary>How much faster than written a clip can be played; the mixer's workspace is made for it.</summary>
    public const int HighestSpeed = 8;

    readonly ClipReader reader = clip.Open();
    float left, right;              // what the last block ended with
    double fraction;                // where between two samples the voice stands, when its pitch is changed
    bool begun;

    public AudioSource Source => source;

    /// <summary>The sample of the mixer at which the clip begins.</summary>
    public long Start => start;

    /// <summary>A single shot keeps the volume and pitch it was fired with; the source's own voice follows the source.</summary>
    public float? ShotVolume, ShotPitch;

    // set by the program
    public volatile float Left, Right, Pitch = 1;
    public volatile bool Stopped;
    public bool Loop { set => reader.Loop = value; }

    /// <summary>Set by the mixer when there is nothing more to come.</summary>
    public volatile bool IsOver;

    public bool IsReady => reader.IsReady;

    /// <summary>Its first samples are there after this.</summary>
    public void Prepare() => reader.Prepare();

    /// <summary>Adds the voice to a block of the mix.</summary>
    /// <param name="now">The mixer's sample at which the block begins.</param>
    public void AddTo(Span<float> mix, Span<float> workspace, long now, bool realTime)
    {
        int before = (int)Math.Clamp(start - now, 0, mix.Length / 2);
        if (Stopped && !begun)
        {
            IsOver = true;
            return;
        }
        if (before < mix.Length / 2)
        {
            Play(mix[(before * 2)..], workspace, realTime);
        }
    }

    void Play(Span<float> mix, Span<float> workspace, bool realTime)
    {
        if (!begun)
        {
            // a loop may begin in mid-wave; everything else begins with its full first stroke
            (left, right) = reader.Loop ? (0, 0) : (Left, Right);
            begun = true;
        }
        bool stopping = Stopped;
        float toLeft = stopping ? 0 : Left, toRight = stopping ? 0 : Right;
        double step = Math.Clamp(Pitch * (double)clip.Rate / Audio.Rate, 0, HighestSpeed);
        int frames = mix.Length / 2;
        double end = fraction + step * frames;
        int wanted = (int)end + 2;
        int there = reader.Peek(workspace, wanted);
        workspace[(there * reader.Channels)..(wanted * reader.Channels)].Clear();
        if (left != 0 || right != 0 || toLeft != 0 || toRight != 0)
        {
            Add(mix, workspace, step, toLeft, toRight);
        }
        reader.Skip((int)end);
        fraction = end - (int)end;
        (left, right) = (toLeft, toRight);
        IsOver = stopping || (there < wanted && there <= (int)end);
        if (!IsOver && reader is StreamReader { IsLow: true } stream)
        {
            if (realTime)
            {
                stream.FillLater();
            }
            else
            {
                stream.Fill();
            }
        }
    }

    void Add(Span<float> mix, ReadOnlySpan<float> samples, double step, float toLeft, float toRight)
    {
        int frames = mix.Length / 2, second = reader.Channels - 1;
        float l = left, r = right, addLeft = (toLeft - left) / frames, addRight = (toRight - right) / frames;
        if (step == 1 && fraction == 0)
        {
            for (int i = 0, at = 0; i < mix.Length - 1; i += 2, at += second + 1)
            {
                mix[i] += l * samples[at];
                mix[i + 1] += r * samples[at + second];
                l += addLeft;
                r += addRight;
            }
            return;
        }
        double position = fraction;
        for (int i = 0; i < mix.Length - 1; i += 2)
        {
            int at = (int)position * (second + 1);
            float between = (float)(position - (int)position);
            float a = samples[at], b = samples[at + second];
            mix[i] += l * (a + between * (samples[at + second + 1] - a));
            mix[i + 1] += r * (b + between * (samples[at + 2 * second + 1] - b));
            l += addLeft;
            r += addRight;
            position += step;
        }
    }
}
