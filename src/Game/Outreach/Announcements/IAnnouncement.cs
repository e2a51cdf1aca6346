using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Announcements;

/// <summary>A piece of news, with a picture.</summary>
public interface IAnnouncement
{
    Guid Id { get; }

    /// <param name="languageCode">In any case; no other language stands in.</param>
    bool TryGetHeadline(string languageCode, [MaybeNullWhen(false)] out IHeadline headline);
    IRemoteIconSet PrimaryImageSet { get; }

    /// <summary>For the teaser on the first screen. Without an address it has none.</summary>
    IRemoteIconSet SideImageSet { get; }

    /// <summary>What a tap opens; empty for nothing.</summary>
    string RelatedContentId { get; }
    float Priority { get; }
}
