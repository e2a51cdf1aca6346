/*
 * Turns notes into samples. Play chooses an engine by the player's name for it, and the engine
 * reads its numbers from the settings and adds its sound to the buffer, so notes may overlap in
 * any number. Engines stop at the buffer's end but don't check its beginning, so a note must not
 * start below zero. All chance comes from the Random handed in, so one more or one fewer draw
 * changes every sound made after it with the same Random.
 */
namespace ContentTool.Sounds;

/// <summary>Four ways to make a note. Everything that sounds is one of them with other numbers.</summary>
static class Instruments
{
    const int Rate = Studio.Rate;

    /// <summary>Adds a note to the samples of its player.</summary>
    public static void Play(Player player, Note note, float[] into, Random random)
    {
        Action<SoundSettings, Note, float[], Random> engine = player.Engine switch
        {
            "strike" => Strike,
            "pluck" => Pluck,
            "blow" => Blow,
            "rub" => Rub,
            _ => throw new FormatException($"'{player.Engine}' is no engine"),
        };
        engine(player.Settings, note, into, random);
    }

    /// <summary>Bars, bells, skins and card: each partial rings and fades by itself.</summary>
    static void Strike(SoundSettings settings, Note note, float[] into, Random random)
    {
        // Milliseconds become seconds: 1 ms at level .25 lasts 2 ms.
        double contact = settings.Number("contact", 1) / 1000 / Math.Sqrt(note.Level);      // a harder stroke is shorter, and so brighter
        double drop = settings.Number("drop", 0), damp = settings.Number("damp", 0);
        foreach (double[] partial in settings.Rows("partials"))
        {
            // A row holds the partial's multiple of the note's pitch, its level, and the seconds
            // it rings.
            double hertz = note.Hertz * partial[0];
            // Long contact mutes high partials, measured against the note's own pitch: at 500 Hz
            // and 1 ms, a partial three times as high keeps (1 + 1) / (1 + 9) = .2.
            double softness = (1 + Math.Pow(2 * note.Hertz * contact, 2)) / (1 + Math.Pow(2 * hertz * contact, 2));
            double level = note.Level * partial[1] * softness * (.9 + .2 * random.NextDouble());
            // Ringing times hold for 523 Hz; a note four times as high rings half as long. After
            // the note's end the damping multiplies the natural fade.
            double fade = Fade(partial[2] * Math.Sqrt(523 / note.Hertz)), damped = damp > 0 ? fade * Fade(damp) : fade;
            double phase = 0;
            int start = (int)(note.Start * Rate);
            for (int i = 0; level > 1e-5 && start + i < into.Length; i++)
            {
                double time = (double)i / Rate;
                into[start + i] += (float)(level * Rise(time, contact) * Math.Sin(phase));
                // The pitch starts "drop" semitones too high and sinks within some hundredths of a
                // second: 12 begins an octave up.
                double bend = drop == 0 ? 1 : Math.Pow(2, drop / 12 * Math.Exp(-time / .018));
                // The phase is summed step by step, since the pitch moves; working it out from the
                // time would make it jump.
                phase += Turn(hertz * bend * Glide(note, time));
                level *= time > note.Length ? damped : fade;
            }
        }
        if (settings.Number("tick", 0) is > 0 and var tick)         // what the mallet itself sounds like
        {
            Burst(note.Start, note.Level * tick, settings.Number("tickhertz", 2200), into, random);
        }
    }

    static void Burst(double start, double level, double hertz, float[] into, Random random)
    {
        var band = new Band();
        int first = (int)(start * Rate);
        // 25 ms are enough: by then the burst has fallen below a thousandth.
        for (int i = 0; i < Rate / 40 && first + i < into.Length; i++)
        {
            into[first + i] += (float)(level * Rise(i / (double)Rate, .0008) * Math.Exp(-i / (.0035 * Rate)) * band.Next(Noise(random), hertz, 1));
        }
    }

    /// <summary>A string: a wave that runs round a delay and loses a little, first of all its highs.</summary>
    static void Pluck(SoundSettings settings, Note note, float[] into, Random random)
    {
        if (note.EndHertz != note.Hertz)
        {
            throw new FormatException("a plucked string can't slide: let something play it that is struck or blown");
        }
        double period = Rate / note.Hertz;
        double ring = settings.Number("ring", 1.5) * Math.Pow(262 / note.Hertz, .4);
        // The loss is applied once a round, and a round lasts "period" samples, hence the power.
        double kept = Math.Pow(Fade(ring), period);
        // This is the share of power that the low-pass must leave at 3 kHz in each round, beyond
        // the common loss. The .9 keeps it below 1, so "high" stays above zero and can be divided
        // by.
        double keptHigh = Math.Pow(Fade(Math.Min(ring * .9, settings.Number("ringhigh", .25))), 2 * period) / (kept * kept);        // at 3 kHz
        double turn = Turn(note.Hertz), high = 1 - keptHigh, middle = 1 - keptHigh * Math.Cos(Turn(3000));
        // The smaller root of the quadratic for a one-pole low-pass with that loss; it lies below
        // 1, so the loop stays stable.
        double dull = (middle - Math.Sqrt(middle * middle - high * high)) / high;
        // The low-pass itself delays the wave, so its delay at the note's pitch is taken off, or
        // the string would sound flat.
        double delay = period - Math.Atan2(dull * Math.Sin(turn), 1 - dull * Math.Cos(turn)) / turn;
        var wave = new double[(int)(delay - .5)];
        // An all-pass supplies the part of the delay that whole samples can't: a delay of 100.3
        // gives 99 samples and 1.3 left over, so tune is -.3 / 2.3.
        double tune = (1 - (delay - wave.Length)) / (1 + (delay - wave.Length));

        // the finger draws the string aside at its place; twice round makes the wave close
        double place = settings.Number("place", .22), soft = 0, finger = Math.Min(.9, settings.Number("finger", .35) * Math.Sqrt(note.Level));
        for (int i = 0; i < wave.Length * 2; i++)
        {
            int at = i % wave.Length;
            // The two heights cancel over a round (.22 at .78 against .78 at -.22), so no constant
            // offset is left to circulate. A harder pluck follows the corners faster and is
            // brighter.
            soft += finger * ((at < place * wave.Length ? 1 - place : -place) + .06 * Noise(random) - soft);
            wave[at] = soft;
        }

        double low = 0, last = 0, tuned = 0, damped = Math.Pow(Fade(settings.Number("damp", .12)), period);
        int start = (int)(note.Start * Rate), end = Math.Min(into.Length, start + (int)((note.Length + ring) * Rate));
        for (int i = 0; start + i < end; i++)
        {
            int at = i % wave.Length;
            // Heard first, then overwritten below with what comes round next time.
            into[start + i] += (float)(note.Level * Rise(i / (double)Rate, .002) * wave[at]);
            low += (1 - dull) * (wave[at] - low);
            tuned = tune * (low - tuned) + last;
            last = low;
            wave[at] = tuned * (i > note.Length * Rate ? damped : kept);
        }
    }

    /// <summary>Pipes and humming voices: a few harmonics, vibrato that comes late, and breath.</summary>
    static void Blow(SoundSettings settings, Note note, float[] into, Random random)
    {
        double[] harmonics = [.. settings.Rows("harmonics").Select(row => row[0])];
        double attack = settings.Number("attack", .05), release = settings.Number("release", .09);
        double vibrato = settings.Number("vibrato", 12), breath = settings.Number("breath", .05);
        int voices = (int)settings.Number("voices", 1);
        for (int voice = 0; voice < voices; voice++)
        {
            // Voices enter 13 ms apart and lie 8 cents apart around the note: three are at -8, 0
            // and 8. The shorter length lets them end together.
            double late = voice * .013, detune = Math.Pow(2, (voice - (voices - 1) / 2.0) * 8 / 1200);
            double phase = 0, length = note.Length - late, speed = 4.7 + .5 * random.NextDouble();
            int start = (int)((note.Start + late) * Rate);
            var band = new Band();
            for (int i = 0; i < (length + release) * Rate && start + i < into.Length; i++)
            {
                double time = (double)i / Rate;
                double wave = Math.Sin(Math.Tau * speed * time) * Math.Clamp((time - .2) / .4, 0, 1);
                // Each note starts 35 cents flat and slides up within about a tenth of a second.
                double cents = vibrato * wave - 35 * Math.Exp(-time / .03);
                double envelope = Rise(time, attack) * Rise(length + release - time, release) * (.86 + .14 * Math.Exp(-time / .25) + .04 * wave);
                double sum = 0, before = 0, sine = Math.Sin(phase), twice = 2 * Math.Cos(phase);
                foreach (double harmonic in harmonics)
                {
                    // Each harmonic's sine follows from the two before it, sin((n+1)p) = 2 cos(p)
                    // sin(np) - sin((n-1)p), so one sine and one cosine do for all.
                    sum += harmonic * sine;
                    (before, sine) = (sine, twice * sine - before);
                }
                double air = breath * (1 + 2 * Math.Exp(-time / .04)) * band.Next(Noise(random), note.Hertz * 2, 2);
                // Detuned voices add up by power, so the root keeps the loudness about equal for
                // any number.
                into[start + i] += (float)(note.Level / Math.Sqrt(voices) * envelope * (sum + air));
                phase += Turn(note.Hertz * detune * Glide(note, time) * Math.Pow(2, cents / 1200));
            }
        }
    }

    /// <summary>Paper, brushes and shakers: a band of noise, smooth or crackling.</summary>
    static void Rub(SoundSettings settings, Note note, float[] into, Random random)
    {
        double attack = settings.Number("attack", .01), release = settings.Number("release", .08), narrow = settings.Number("narrow", 1);
        // Grains a second become the chance of one at each sample.
        double grains = settings.Number("grains", 0) / Rate, crisp = settings.Number("crisp", 0), grain = 0;
        double length = settings.Number("hold", note.Length);
        Band band = new(), second = new();
        int start = (int)(note.Start * Rate);
        for (int i = 0; i < (length + release) * Rate && start + i < into.Length; i++)
        {
            double time = (double)i / Rate;
            if (random.NextDouble() < grains)
            {
                grain += Math.Pow(random.NextDouble(), 3) * 4;      // few folds snap, many whisper
            }
            // A grain halves in about 86 samples.
            grain *= .992;
            double fall = time < length ? 1 : Math.Pow(Rise(length + release - time, release), 2);
            // With crisp at 0 the noise is smooth; at 1 only the grains are heard.
            double level = note.Level * Rise(time, attack) * fall * (1 - crisp + crisp * grain);
            double hertz = note.Hertz * Glide(note, time);
            into[start + i] += (float)(level * second.Next(band.Next(Noise(random), hertz, narrow), hertz, narrow));
        }
    }

    static double Noise(Random random) => 2 * random.NextDouble() - 1;
    static double Turn(double hertz) => Math.Tau * hertz / Rate;

    /// <summary>The factor for each sample with which a sound falls by 60 dB in so many seconds.</summary>
    static double Fade(double seconds) => Math.Pow(10, -3 / (seconds * Rate));

    /// <summary>From 0 to 1 without a corner; a corner is a click.</summary>
    static double Rise(double time, double seconds) => time >= seconds ? 1 : time <= 0 ? 0 : .5 - .5 * Math.Cos(Math.PI * time / seconds);

    /// <summary>
    /// Slides by ratio, so equal steps sound equal: from 440 to 880 Hz the factor is 1.41 halfway.
    /// After the note's length it stays at the end pitch.
    /// </summary>
    static double Glide(Note note, double time) =>
        note.EndHertz == note.Hertz ? 1 : Math.Pow(note.EndHertz / note.Hertz, Rise(time, note.Length));

    /// <summary>A band-pass whose centre may move at every sample.</summary>
    sealed class Band
    {
        double first, second;

        public double Next(double x, double hertz, double narrow)
        {
            double g = Math.Tan(Math.PI * Math.Min(hertz, 15000) / Rate);
            double band = (first + g * (x - second)) / (1 + g * (g + 1 / narrow)), low = second + g * band;
            (first, second) = (2 * band - first, 2 * low - second);
            // Dividing by "narrow" brings the peak to 1. The root makes up for the noise let
            // through, which grows with the pitch and shrinks with narrowness.
            return band / narrow * Math.Sqrt(narrow * 2000 / hertz);        // about as loud at any height
        }
    }
}
