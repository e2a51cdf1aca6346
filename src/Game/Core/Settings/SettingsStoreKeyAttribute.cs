namespace Wrenfield;

/// <summary>What a settings key holds. For those who read the code or edit settings by hand; the program doesn't ask.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SettingsStoreKeyAttribute(SettingsStoreKeyType type) : Attribute
{
    public SettingsStoreKeyType Type { get; } = type;

    /// <summary>Not to be edited by hand.</summary>
    public bool ReadOnly { get; init; }
}
