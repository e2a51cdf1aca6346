namespace Wrenfield.Announcements;

public interface IAnnouncementFilter
{
    bool IsMatch(SerializedAnnouncement announcement);
}
