/*
 * Finds the headline of an announcement by trying the host's language and then the fallbacks in
 * their order; the first one present wins, and null means that none was.
 */
namespace Wrenfield.AnnouncementsUI;

public static class LocalizationExtensions
{
    static readonly string[] laguangeCodesFallbacks = ["en", "es-us", "en-gb"];

    /// <summary>In the family's language, or else in one that many read.</summary>
    public static IHeadline? GetHeadline(this IHostAppInterface host, IAnnouncement announcement)
    {
        foreach (string code in (string[])[host.GetLanguageCode(), .. laguangeCodesFallbacks])
        {
            if (announcement.TryGetHeadline(code, out var headline))
            {
                return headline;
            }
        }
        return null;
    }
}
