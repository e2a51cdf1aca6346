namespace Wrenfield.AnnouncementsUI;

/// <summary>What the news ask of the program that shows them.</summary>
public interface IHostAppInterface
{
    ContentStatus GetContentStatus(string contentId);
    void AnnouncementClicked(IAnnouncement announcement);
    string GetLanguageCode();
    void PlaySfx(SfxId sfxId);
}

/// <summary>Of what an announcement leads to: a play button, a padlock, or neither.</summary>
public enum ContentStatus
{
    Available,
    Locked,
    Unavailable,
}

public enum SfxId
{
    SidePanelShow,
    SidePanelClicked,
}
