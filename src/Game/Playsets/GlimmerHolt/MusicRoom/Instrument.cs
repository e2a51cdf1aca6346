namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>One of the four that play a sheet, with its notes: one at most in each step.</summary>
public sealed class Instrument
{
    public const int sequenceLength = 16, sequenceHeight = 5;

    public InstrumentType type;
    public int instrumentSlot;

    /// <summary>For each step 0, or the row of its note counted from 1 at the bottom.</summary>
    public readonly int[] sequence = new int[sequenceLength];

    /// <summary>One for each row; null where the content has none.</summary>
    public readonly AudioClip?[] noteClips = new AudioClip?[sequenceHeight];

    /// <summary>Of its prints and its button.</summary>
    public Color color;

    public AudioClip? ClipForStep(int step) => sequence[step] is > 0 and <= sequenceHeight and var value ? noteClips[value - 1] : null;

    /// <summary>The clip of that very note, if it stands there.</summary>
    public AudioClip? ReturnClipAtPos(int step, int value) => value != 0 && sequence[step] == value ? ClipForStep(step) : null;

    public void LoadClips(AudioClip?[] clips) => clips.CopyTo(noteClips, 0);
    public void ClearSequence() => Array.Clear(sequence);
}
