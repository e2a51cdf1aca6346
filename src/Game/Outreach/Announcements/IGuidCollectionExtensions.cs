namespace Wrenfield.Announcements;

public static class IGuidCollectionExtensions
{
    public static bool Contains(this IGuidCollection collection, Guid guid) => !collection.GetNewGuidsSet([guid]).Contains(guid);
}
