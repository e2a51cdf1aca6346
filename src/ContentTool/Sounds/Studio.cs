namespace ContentTool.Sounds;

/// <summary>Plays, mixes and finishes one take of a sound.</summary>
static class Studio
{
    public const int Rate = Engine.Audio.Rate;
    const double Tail = 4;              // seconds kept for what rings on after the last note
    const double Lead = .003;           // a moment of silence, so that the first stroke is whole

    /// <summary>How loud a sound shall seem, in LUFS.</summary>
    public static double LoudnessOf(Recipe recipe) => recipe.Settings.Number("loud", recipe.IsMusic ? -26 : -20.5);

    /// <summary>One channel for an effect, two for music.</summary>
    public static float[][] Record(Recipe recipe, int take)
    {
        var (score, settings) = (new Score(recipe, take), recipe.Settings);
        int length = (int)((score.Length + Tail) * Rate);
        float[] left = new float[length], right = new float[length], send = new float[length], played = new float[length];
        int line = 0;
        foreach (var (player, notes) in score.Notes)        // one after the other: a minute of each takes 10 MB
        {
            Array.Clear(played);
            PlayNotes(player, notes, played, recipe.Loops ? 0 : Lead, new Random(Seed(recipe.Name, take * 100 + line++)));
            Mix(player, played, left, right, send);
        }

        var reverb = new Reverb(settings.Number("echo", .5));
        double wet = settings.Number("room", .12);
        for (int i = 0; i < length; i++)
        {
            var (a, b) = reverb.Next(send[i] * wet);
            left[i] += (float)a;
            right[i] += (float)b;
            if (!recipe.IsMusic)
            {
                left[i] = (left[i] + right[i]) / 2;
            }
        }

        float[][] channels = recipe.IsMusic ? [left, right] : [left];
        foreach (float[] channel in channels)
        {
            Filter.HighPass(settings.Number("lowest", 90)).Run(channel);
        }
        channels = recipe.Loops ? Close(channels, (int)Math.Round(score.Length * Rate)) : Trim(channels);
        return Level(channels, LoudnessOf(recipe) - (recipe.IsMusic ? Loudness.Whole(channels) : Loudness.Loudest(channels)));
    }

    /// <summary>Makes a sound louder or softer. Peaks that would stand out are bent, not cut.</summary>
    public static float[][] Level(float[][] channels, double decibels)
    {
        const double knee = .5;
        double gain = Math.Pow(10, decibels / 20);
        foreach (float[] channel in channels)
        {
            for (int i = 0; i < channel.Length; i++)
            {
                double size = Math.Abs(channel[i]) * gain;
                channel[i] = (float)(Math.Sign(channel[i]) * (size < knee ? size : knee + .25 * Math.Tanh((size - knee) / .25)));
            }
        }
        return channels;
    }

    /// <summary>The same for one name on every machine and in every run.</summary>
    static int Seed(string name, int number) => name.Aggregate(number + 17, (seed, letter) => unchecked(seed * 31 + letter));

    static void PlayNotes(Player player, List<Note> notes, float[] samples, double lead, Random random)
    {
        double loose = player.Settings.Number("loose", 0);
        foreach (var note in notes)             // nobody plays like a clock
        {
            Instruments.Play(player, note with
            {
                Start = Math.Max(0, note.Start + lead + player.Settings.Number("at", 0) + loose * random.NextDouble()),
                Level = note.Level * (loose > 0 ? .88 + .24 * random.NextDouble() : 1),
            }, samples, random);
        }
        foreach (double[] body in player.Settings.Rows("body"))
        {
            Filter.Peak(body[0], body[1], body[2]).Run(samples);
        }
        if (player.Settings.Has("highest"))
        {
            Filter.LowPass(player.Settings.Number("highest", 0)).Run(samples);
        }
    }

    static void Mix(Player player, float[] samples, float[] left, float[] right, float[] send)
    {
        double gain = Math.Pow(10, (player.Settings.Number("level", 0) + player.Settings.Number("gain", 0)) / 20);
        double pan = player.Settings.Number("pan", 0), far = player.Settings.Number("far", 1);
        double toLeft = gain * Math.Sqrt(1 - pan), toRight = gain * Math.Sqrt(1 + pan);
        for (int i = 0; i < samples.Length; i++)
        {
            left[i] += (float)(toLeft * samples[i]);
            right[i] += (float)(toRight * samples[i]);
            send[i] += (float)(gain * far * samples[i]);
        }
    }

    /// <summary>Lays what rings on after the end over the beginning, so that the loop has no seam.</summary>
    static float[][] Close(float[][] channels, int length) =>
        [.. channels.Select(channel =>
        {
            float[] loop = channel[..length];
            for (int i = length; i < channel.Length; i++)
            {
                loop[i % length] += channel[i];
            }
            return loop;
        })];

    /// <summary>Cuts where nothing more can be heard, and lets the last moments fade.</summary>
    static float[][] Trim(float[][] channels)
    {
        const int fade = Rate / 40;
        float quiet = channels.Max(channel => channel.Max(Math.Abs)) * .002f;
        int end = channels.Max(channel => Array.FindLastIndex(channel, sample => Math.Abs(sample) > quiet)) + fade;
        return [.. channels.Select(channel =>
        {
            float[] cut = channel[..Math.Min(channel.Length, end)];
            for (int i = 1; i <= fade && i <= cut.Length; i++)
            {
                cut[^i] *= (float)(.5 - .5 * Math.Cos(Math.PI * (i - 1) / fade));
            }
            return cut;
        })];
    }
}
