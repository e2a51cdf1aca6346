using System.Globalization;

namespace Wrenfield.Localisation;

/// <summary>Language and region of whoever sits before the screen, as in "fr-CA".</summary>
public interface ICultureProvider
{
    string CurrentCulture { get; }
}

/// <summary>What the system's user reads.</summary>
public sealed class DeviceCultureProvider : ICultureProvider
{
    public string CurrentCulture => App.Current.SystemLanguages is [var first, ..] ? first : "en-US";
}

/// <summary>What the program's own runtime writes numbers and dates in. Built without cultures it has only a nameless one, and follows the device.</summary>
public sealed class RuntimeCultureProvider : ICultureProvider
{
    public string CurrentCulture => CultureInfo.CurrentCulture.Name is { Length: > 0 } name ? name : new DeviceCultureProvider().CurrentCulture;
}
