namespace Wrenfield.Announcements;

/// <summary>The news of this run, the most important first.</summary>
public interface IAnnouncementCollection
{
    /// <summary>Never received on this machine before this run.</summary>
    IReadOnlyList<IAnnouncement> NewAnnouncements { get; }
    IReadOnlyList<IAnnouncement> OldAnnouncements { get; }
}
