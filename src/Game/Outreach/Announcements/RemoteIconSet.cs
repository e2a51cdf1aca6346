namespace Wrenfield.Announcements;

/// <summary>News come in one size.</summary>
public sealed record RemoteIconSet(RemoteIcon Icon) : IRemoteIconSet
{
    public RemoteIcon SmallIcon => Icon;
}
