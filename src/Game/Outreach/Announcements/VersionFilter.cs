/*
 * Decides whether an announcement is meant for the running version, by comparing that version with
 * the one it names.
 */
namespace Wrenfield.Announcements;

/// <summary>Some news are only for some versions of the program.</summary>
/// <param name="version">Of this program.</param>
public sealed class VersionFilter(string version) : IAnnouncementFilter
{
    public bool IsMatch(SerializedAnnouncement announcement)
    {
        if (announcement.VersionFilter == "")
        {
            return true;
        }
        // Text that is no version matches nothing, whatever the operator; "2" alone fails too, as
        // Version needs at least two parts.
        if (!Version.TryParse(announcement.VersionFilter, out var named))
        {
            return false;
        }
        // A missing part sorts below 0, so "1.2" is less than "1.2.0" and not equal to it.
        int way = Version.Parse(version).CompareTo(named);
        return (VersionOperations)announcement.VersionOp switch
        {
            VersionOperations.GreaterThanOrEquals => way >= 0,
            VersionOperations.LessThanOrEquals => way <= 0,
            VersionOperations.LessThan => way < 0,
            VersionOperations.GreaterThan => way > 0,
            VersionOperations.NotEquals => way != 0,
            _ => way == 0,
        };
    }
}
