namespace Orvane.Data;

/// <summary>Shows another picture than that of the conflict it settles: a thumbnail says more than a mask.</summary>
sealed record ConflictDecorator(IConflict<Uri> realConflict, Uri? Shown) : IConflict<Uri>
{
    public RecordedValue<Uri>? Current => Show(realConflict.Current);
    public RecordedValue<Uri>? Incomining => Show(realConflict.Incomining);
    public WaitForValue<Uri> SolveConflict(ConflictChoice choice) => realConflict.SolveConflict(choice);

    /// <summary>The same conflict is the same, whatever picture it shows.</summary>
    public bool Equals(ConflictDecorator? other) => other != null && realConflict.Equals(other.realConflict);
    public override int GetHashCode() => realConflict.GetHashCode();

    RecordedValue<Uri>? Show(RecordedValue<Uri>? side) =>
        side == null ? null : new RecordedValue<Uri>(side.CreationDateUTC, side.LastModificationDateUTC, Shown, side.IsInTheCloud);
}
