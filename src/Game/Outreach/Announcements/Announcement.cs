using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Announcements;

public sealed class Announcement(SerializedAnnouncement written, IReadOnlyDictionary<string, IHeadline> headlines)
    : IAnnouncement, IEquatable<Announcement>
{
    public Guid Id { get; } = Guid.Parse(written.Id);
    public IRemoteIconSet PrimaryImageSet { get; } = new RemoteIconSet(new RemoteIcon(written.PrimaryImage.Url, written.PrimaryImage.Checksum));
    public IRemoteIconSet SideImageSet { get; } = new RemoteIconSet(new RemoteIcon(written.SideImage.Url, written.SideImage.Checksum));
    public string RelatedContentId => written.RelatedContentId;
    public float Priority => written.Priority;

    public bool TryGetHeadline(string languageCode, [MaybeNullWhen(false)] out IHeadline headline) =>
        headlines.TryGetValue(languageCode.ToLowerInvariant(), out headline);
    public bool Equals(Announcement? other) => other != null && other.Id == Id;
    public override bool Equals(object? other) => Equals(other as Announcement);
    public override int GetHashCode() => Id.GetHashCode();
}
