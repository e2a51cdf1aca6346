namespace Wrenfield.Announcements;

public interface IAnnouncementServiceBuilder
{
    IAnnoucementService GetService();
}
