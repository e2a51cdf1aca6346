namespace Wrenfield.Localisation;

public static class CultureProviderFactory
{
    /// <summary>The one that fits the machine on which the program runs.</summary>
    public static ICultureProvider Construct() => new DeviceCultureProvider();
}
