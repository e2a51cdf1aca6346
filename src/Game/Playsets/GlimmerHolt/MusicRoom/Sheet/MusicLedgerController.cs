namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>Paints and erases notes where the child presses the ledger: sixteen steps from left to right, five notes from the bottom up.</summary>
public sealed class MusicLedgerController(MusicSequencer sequencer, RectTransform ledgerArea)
{
    public const int EraseBrush = 5, EraseAllBrush = 6;

    readonly EventSlot erasedAll = new();
    Template? thumbprintTemplate;

    /// <summary>0 does nothing, 1 to 4 paint with an instrument.</summary>
    public int currentBrush;
    public readonly List<Thumbprint> thumbprints = [];

    public IEventRegister ErasedAll => erasedAll;

    public void OnLedgerPressed(TouchInfo touch)
    {
        if (currentBrush == 0 || !ledgerArea.Object.IsActive || !ledgerArea.TryFromScreen(touch.currentPosition, out var point))
        {
            return;
        }
        var (column, row) = FindSequencePosition(point);
        if (column is < 0 or >= Instrument.sequenceLength || row is < 0 or >= Instrument.sequenceHeight)
        {
            return;
        }
        var there = thumbprints.Find(print => print.IsAt(column, row));
        if (currentBrush == EraseAllBrush)
        {
            ClearThumbprints();
            sequencer.ClearAllSequences();
            erasedAll.Trigger();
        }
        else if (there != null)         // a second tap takes a note away again
        {
            RemoveFromSequence(there);
            RemoveThumbprint(there);
        }
        else if (currentBrush != EraseBrush)
        {
            AddToSequence(column, row, currentBrush - 1);
            AddThumbprint(column, row, currentBrush - 1);
        }
    }

    /// <param name="localPoint">In the ledger's own units, from its middle.</param>
    /// <returns>Also outside of the ledger.</returns>
    public (int Column, int Row) FindSequencePosition(Vector2 localPoint)
    {
        var share = (localPoint - ledgerArea.Area.Min) / ledgerArea.Area.Size;
        return ((int)MathF.Floor(share.X * Instrument.sequenceLength), (int)MathF.Floor(share.Y * Instrument.sequenceHeight));
    }

    /// <returns>The pixel in the middle of a cell.</returns>
    public Vector2 SequencePosToThumbprintPos(int column, int row) =>
        ledgerArea.ToScreen(ledgerArea.Area.Min + Middle(column, row) * ledgerArea.Area.Size);

    public void AddToSequence(int column, int row, int slot) => sequencer.SetSequencePos(column, row + 1, slot);
    public void RemoveFromSequence(Thumbprint print) => sequencer.SetSequencePos(print.column, 0, print.instrumentSlot);

    /// <summary>Takes the place of what was in the cell, and of the instrument's earlier note in this step.</summary>
    public void AddThumbprint(int column, int row, int slot)
    {
        foreach (var other in thumbprints.FindAll(print => print.column == column && (print.row == row || print.instrumentSlot == slot)))
        {
            RemoveThumbprint(other);
        }
        thumbprintTemplate ??= MusicRoomAssets.Load<Template>("UI/thumbprint");
        if (thumbprintTemplate?.Instantiate(ledgerArea.Object).Get<Image>() is not { } img)
        {
            return;
        }
        img.Rect.AnchorMin = img.Rect.AnchorMax = Middle(column, row);      // it stays in its cell when the window changes its shape
        img.Rect.Rotation = new Vector3(0, 0, App.Current.Random.Next(-30, 30));
        img.Color = sequencer.instruments[slot].color;
        var print = new Thumbprint(img, slot, column, row);
        print.Bounce();
        thumbprints.Add(print);
    }

    public void RemoveThumbprint(Thumbprint print)
    {
        print.Vanish();
        thumbprints.Remove(print);
    }

    public void ClearThumbprints()
    {
        thumbprints.ForEach(print => print.Vanish());
        thumbprints.Clear();
    }

    /// <summary>Shows the notes of the sheet.</summary>
    public void GenerateAllThumbprints()
    {
        foreach (var instrument in sequencer.instruments)
        {
            PrintsOfInstrument(instrument).ForEach(RemoveThumbprint);
            for (int step = 0; step < Instrument.sequenceLength; step++)
            {
                if (instrument.sequence[step] is > 0 and var value)
                {
                    AddThumbprint(step, value - 1, instrument.instrumentSlot);
                }
            }
        }
    }

    public List<Thumbprint> PrintsOfInstrument(Instrument instrument) =>
        thumbprints.FindAll(print => print.instrumentSlot == instrument.instrumentSlot);
    public List<Thumbprint> AllPrintsAtStep(int step) => thumbprints.FindAll(print => print.column == step);

    /// <summary>As shares of the ledger.</summary>
    static Vector2 Middle(int column, int row) => new((column + .5f) / Instrument.sequenceLength, (row + .5f) / Instrument.sequenceHeight);
}
