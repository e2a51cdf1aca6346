namespace Wrenfield.Announcements;

/// <summary>Which news have come to this machine before.</summary>
public interface IGuidCollection
{
    INewGuidsSet GetNewGuidsSet(IEnumerable<Guid> guids);
}
