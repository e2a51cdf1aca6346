namespace Orvane;

/// <summary>Whether content can be fetched now.</summary>
public enum ConnectionState { Ready, NoConnection, UserOptedOut }
