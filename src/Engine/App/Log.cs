namespace Engine;

public enum LogLevel { Error, Warning, Info, Exception }

/// <summary>One line of the program's log, as listeners get it.</summary>
public readonly record struct LogLine(LogLevel Level, string Text, Exception? Error, object? Context, bool IsDetail = false);

/// <summary>The program's log. It belongs to the process, as the console does; lines may come from any thread.</summary>
public static class Log
{
    static readonly HashSet<string> told = [];

    public static event Action<LogLine>? Written;

    /// <summary>Whether the console shows them too. One's own lines would drown among them.</summary>
    public static bool ShowsDetails { get; set; } = true;

    /// <summary>What the program does as it always does. Listeners hear it in any case.</summary>
    public static void Detail(string text, object? context = null) => Write(new LogLine(LogLevel.Info, text, null, context, IsDetail: true));

    public static void Info(string text, object? context = null) => Write(new LogLine(LogLevel.Info, text, null, context));
    public static void Warning(string text, object? context = null) => Write(new LogLine(LogLevel.Warning, text, null, context));
    public static void Error(string text, object? context = null) => Write(new LogLine(LogLevel.Error, text, null, context));

    /// <summary>For what would be said again at every touch or step.</summary>
    public static void ErrorOnce(string text, object? context = null)
    {
        bool isNew;
        lock (told)
        {
            isNew = told.Add(text);
        }
        if (isNew)
        {
            Error(text, context);
        }
    }

    public static void Exception(Exception error, string text, object? context = null) =>
        Write(new LogLine(LogLevel.Exception, text, error, context));

    public static void Write(LogLine line)
    {
        if (!line.IsDetail || ShowsDetails)
        {
            Print(line);
        }
        Written?.Invoke(line);
    }

    static void Print(LogLine line)
    {
        try
        {
            var output = line.Level == LogLevel.Info ? Console.Out : Console.Error;
            output.WriteLine(line.Level == LogLevel.Info ? line.Text : $"{line.Level}: {line.Text}");
            if (line.Error != null)
            {
                output.WriteLine(line.Error);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException)
        {
            // it goes into a file for which there is no room, say: a program must not end for want of its log
        }
    }
}
