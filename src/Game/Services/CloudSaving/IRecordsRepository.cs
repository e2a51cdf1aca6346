using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.CloudSaving.API;

public interface IRecordsRepository
{
    /// <returns>false when it keeps no records of this type.</returns>
    bool TryGetRecord<T>(string key, [NotNullWhen(true)] out IRecord<T>? record);
}
