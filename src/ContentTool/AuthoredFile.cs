namespace ContentTool;

/// <summary>A file of the content folder and where it goes.</summary>
/// <param name="File">Below the content folder.</param>
/// <param name="Path">What importers see, and what a text is called in its pack.</param>
/// <param name="Bundle">The bundle that it goes into, or null for built-in content.</param>
sealed record AuthoredFile(string File, string Path, string? Bundle);
