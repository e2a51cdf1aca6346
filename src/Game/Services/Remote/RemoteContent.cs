namespace Wrenfield.RemoteServicesToolkit;

/// <summary>A text from a server, and the tag by which the server knows this state of it.</summary>
public sealed record RemoteContent(string? ETag, string? Content);
