using System.Text.Json;

namespace Wrenfield.Announcements;

/// <summary>Turns the feed into what this build shows, and remembers what has come.</summary>
public sealed class AnnouncementsService(IRemoteContentEndpoint endpoint, IGuidCollection seen, IAnnouncementFilter filter, ILogger logger)
    : IAnnoucementService
{
    public IEnumerator<IAnnouncementCollection?> GetAnnouncements() =>
        endpoint.Get().Select(content => content?.Content is { } text ? Read(text) : null);

    IAnnouncementCollection? Read(string text)
    {
        try
        {
            return Collect(JsonSerializer.Deserialize(text, FeedJson.Default.SerializedFeed) ?? new SerializedFeed());
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException
            or NullReferenceException or IOException or UnauthorizedAccessException)
        {
            logger.LogError("The feed can't be used: " + error.Message);
            return null;
        }
    }

    AnnouncementCollection Collect(SerializedFeed feed)
    {
        var wanted = feed.Announcements.Where(filter.IsMatch)
            .OrderByDescending(written => written.Priority).Take(FeedText.MostEntries)
            .Select(written => new Announcement(written, HeadlinesOf(feed, written.Headline))).ToArray();
        if (wanted.Length == 0)
        {
            return new AnnouncementCollection([], []);
        }
        var unseen = seen.GetNewGuidsSet(wanted.Select(announcement => announcement.Id));
        unseen.Save();
        var sorted = wanted.ToLookup(announcement => unseen.Contains(announcement.Id));
        return new AnnouncementCollection([.. sorted[true]], [.. sorted[false]]);
    }

    static Dictionary<string, IHeadline> HeadlinesOf(SerializedFeed feed, string id) =>
        Array.Find(feed.Headlines, headline => headline.Id == id) is { } written
            ? written.LocalizedTexts.ToDictionary(text => text.Language.ToLowerInvariant(),
                IHeadline (text) => new Headline(text.Text, written.Color)) : [];

    sealed record Headline(string Text, string Color) : IHeadline;
}
