namespace Wrenfield.Announcements;

/// <summary>Those that were not known.</summary>
public interface INewGuidsSet
{
    bool Contains(Guid guid);

    /// <summary>From now on they are known.</summary>
    void Save();
}
