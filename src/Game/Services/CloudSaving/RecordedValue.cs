/*
 * Carries one version of a record and can't change once built, so a new value or date means a new
 * object.
 */
namespace Wrenfield.CloudSaving.API;

/// <summary>One version of a record.</summary>
public sealed class RecordedValue<T>(DateTime creationDateUTC, DateTime lastModificationDateUTC, T? value, bool inTheCloud)
{
    public DateTime CreationDateUTC { get; } = creationDateUTC;
    public DateTime LastModificationDateUTC { get; } = lastModificationDateUTC;
    /// <summary>
    /// Null here differs from a missing version: the version exists but holds nothing.
    /// </summary>
    public T? Value { get; } = value;

    /// <summary>A remote store holds it.</summary>
    public bool IsInTheCloud { get; } = inTheCloud;

    public override string ToString() => $"RecordedValue<{typeof(T).Name}>[IsInTheCloud:{IsInTheCloud} Value:{Value}]";
}
