/*
 * Turns a grid of notes, indexed by step and slot, into JSON text and back. Write makes one inner
 * array per step; Read parses that same shape, checks all of it and only then copies it, so a
 * caller gets a complete grid or an exception.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>A sheet as it is stored: "[[0,1,2,0],...]", the notes of the four instruments step by step.</summary>
static partial class MusicSheetText
{
    public static string Write(int[,] grid) => JsonSerializer.Serialize(
        [.. Enumerable.Range(0, Instrument.sequenceLength)
            .Select(step => Enumerable.Range(0, MusicSequencer.instrumentCount).Select(slot => grid[step, slot]).ToArray())],
        SheetJson.Default.Int32ArrayArray);

    /// <summary>Throws a <see cref="FormatException"/> when this is no whole sheet.</summary>
    public static int[,] Read(string text)
    {
        int[]?[]? steps;
        try
        {
            steps = JsonSerializer.Deserialize(text, SheetJson.Default.Int32ArrayArray);
        }
        catch (JsonException error)
        {
            // Malformed JSON leaves as the same exception type as a sheet of the wrong size, with
            // the parser's error kept inside.
            throw new FormatException(error.Message, error);
        }
        // A null sheet or null step fails too, because a null length equals no number; values are
        // looked at only once the step's length has matched.
        if (steps?.Length != Instrument.sequenceLength
            || !Array.TrueForAll(steps, step => step?.Length == MusicSequencer.instrumentCount
                && Array.TrueForAll(step, value => value is >= 0 and <= Instrument.sequenceHeight)))
        {
            throw new FormatException("these are not 16 steps of 4 notes from 0 to 5");
        }
        var grid = new int[Instrument.sequenceLength, MusicSequencer.instrumentCount];
        for (int step = 0; step < Instrument.sequenceLength; step++)
        {
            for (int slot = 0; slot < MusicSequencer.instrumentCount; slot++)
            {
                grid[step, slot] = steps[step]![slot];
            }
        }
        return grid;
    }

    [JsonSerializable(typeof(int[][]))]
    sealed partial class SheetJson : JsonSerializerContext;
}
