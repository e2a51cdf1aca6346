namespace Orvane.Utilities;

/// <summary>
/// The only way out of the program. Addresses come from feeds and links, and the system's opener also starts programs and files:
/// only web and mail addresses pass, and schemes that a setting allows.
/// </summary>
public static class OpenUrlWrapper
{
    /// <summary>More schemes, separated by spaces. Empty unless an installation needs one, for a store's own program perhaps.</summary>
    public const string SchemesSetting = "Orvane.Links.AllowedSchemes";

    static readonly string[] schemes = [Uri.UriSchemeHttp, Uri.UriSchemeHttps, Uri.UriSchemeMailto];

    public static void OpenURL(string path)
    {
        var app = App.Current;
        if (!Uri.TryCreate(path, UriKind.Absolute, out var address) || !schemes.Contains(address.Scheme)
            && !app.Settings.GetText(SchemesSetting).Split(' ').Contains(address.Scheme, StringComparer.OrdinalIgnoreCase))
        {
            Log.Warning($"OpenUrlWrapper::OpenURL - '{path}' is no address that may be opened");
            return;
        }
        try
        {
            app.UrlOpener.Open(address);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"OpenUrlWrapper::OpenURL - '{address}' could not be opened");
        }
    }
}
