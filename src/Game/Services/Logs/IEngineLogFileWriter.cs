namespace Wrenfield.LogUtilities;

/// <summary>Keeps the log in files. It works by itself: there is nothing to ask of it.</summary>
public interface IEngineLogFileWriter;

/// <summary>Keeps nothing.</summary>
public sealed class NullFileLogger : IEngineLogFileWriter;
