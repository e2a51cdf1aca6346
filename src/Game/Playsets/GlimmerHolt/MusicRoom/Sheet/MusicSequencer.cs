namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>
/// The sheet: which instrument plays which note in which step. All notes are of one pentatonic scale, so whatever a child paints sounds well.
/// </summary>
public sealed class MusicSequencer
{
    public const int instrumentCount = 4;

    static readonly string[] keys = ["c", "c#", "d", "d#", "e", "f", "f#", "g", "g#", "a", "a#", "b"];

    public readonly Instrument[] instruments = new Instrument[instrumentCount];
    public readonly InstrumentClipLoader clipLoader = new();

    /// <summary>The five notes of each key, from the lowest clip up.</summary>
    public readonly Dictionary<string, int[]> scales = keys.Index().ToDictionary(key => key.Item, key => PentatonicScale(key.Index + 1));

    /// <summary>The next beat. The last one, after the sixteenth step, ends the bar and has no notes.</summary>
    public int step;

    public string currentKey = "c";

    readonly EventSlot<int, int> sequenceUpdated = new();

    public int[] currentScale => scales[currentKey];

    /// <summary>
    /// Brings step and slot of a single note that has changed. After a change of the whole sheet only those hear it who want neither.
    /// </summary>
    public IEventRegister<int, int> SequenceUpdated => sequenceUpdated;

    public void InitializeInstruments()
    {
        InitializeInstrument(0, InstrumentType.violin);
        InitializeInstrument(1, InstrumentType.piano);
        InitializeInstrument(2, InstrumentType.clarinet);
        InitializeInstrument(3, InstrumentType.marimba);
    }

    /// <summary>A new one without notes.</summary>
    public void InitializeInstrument(int slot, InstrumentType type)
    {
        var instrument = instruments[slot] = new Instrument { type = type, instrumentSlot = slot };
        if (type != InstrumentType.none)
        {
            instrument.LoadClips(clipLoader.GetClips(type, currentScale));
        }
    }

    /// <summary>Writes a note, or erases one with 0. Another instrument that had the same note in this step loses it.</summary>
    public void SetSequencePos(int step, int value, int slot)
    {
        foreach (var instrument in instruments)
        {
            if (instrument.sequence[step] == value)
            {
                instrument.sequence[step] = 0;
            }
        }
        instruments[slot].sequence[step] = value;
        sequenceUpdated.Trigger(step, slot);
    }

    /// <returns>The values by step and slot.</returns>
    public int[,] AllSequences()
    {
        var grid = new int[Instrument.sequenceLength, instrumentCount];
        foreach (var instrument in instruments)
        {
            for (int i = 0; i < Instrument.sequenceLength; i++)
            {
                grid[i, instrument.instrumentSlot] = instrument.sequence[i];
            }
        }
        return grid;
    }

    public void LoadSequence(int[,] grid)
    {
        foreach (var instrument in instruments)
        {
            for (int i = 0; i < Instrument.sequenceLength; i++)
            {
                instrument.sequence[i] = grid[i, instrument.instrumentSlot];
            }
        }
        sequenceUpdated.Trigger();
    }

    public void ClearAllSequences()
    {
        Array.ForEach(instruments, instrument => instrument.ClearSequence());
        sequenceUpdated.Trigger();
    }

    /// <summary>Throws all notes into the air: each instrument gets about as many as it had, elsewhere.</summary>
    public void RandomizeNotes()
    {
        var random = App.Current.Random;
        int[] counts = Array.ConvertAll(instruments, instrument => instrument.sequence.Count(value => value != 0));
        foreach (var instrument in instruments)
        {
            for (int i = 0; i < Instrument.sequenceLength; i++)
            {
                if (instrument.sequence[i] != 0)
                {
                    SetSequencePos(i, 0, instrument.instrumentSlot);
                }
            }
        }
        for (int slot = 0; slot < instrumentCount; slot++)
        {
            for (int i = 0; i < counts[slot]; i++)
            {
                int at, value;
                do
                {
                    (at, value) = (random.Next(Instrument.sequenceLength), random.Next(1, Instrument.sequenceHeight + 1));
                }
                while (Array.Exists(instruments, instrument => instrument.sequence[at] == value));
                SetSequencePos(at, value, slot);
            }
        }
        sequenceUpdated.Trigger();
    }

    public void PlayAll() => step = 0;
    public void PauseAll() => step = 0;

    static int[] PentatonicScale(int lowest) =>
        [.. new[] { 0, 2, 4, 7, 9 }.Select(interval => (lowest + interval - 1) % keys.Length + 1).Order()];
}
