namespace Wrenfield.Announcements;

public interface IIconDownloadServiceBuilder
{
    IIconTextureDownloadService<IRemoteIconSet> IconDownloadService { get; }
}
