namespace Wrenfield.Announcements;

public interface IAnnoucementService
{
    /// <returns>Steps at whose end the news are there, or nothing when the feed can't be had or read.</returns>
    IEnumerator<IAnnouncementCollection?> GetAnnouncements();
}
