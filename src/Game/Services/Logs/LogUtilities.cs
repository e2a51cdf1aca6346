/*
 * Formats the level and time that begin a line in the log files.
 */
using System.Text;

namespace Wrenfield.LogUtilities;

/// <summary>How lines of a log file look.</summary>
public static class LogUtilities
{
    /// <summary>
    /// Built once, in the order of the enum's values, so that a level's number finds its name.
    /// </summary>
    static readonly string[] names = NamesOfOneLength();

    public static string GetLogTypeWithTrailingWhitespace(LogType level) => names[(int)level];

    /// <summary>As in 09:05:03:007.</summary>
    public static StringBuilder AppendDateTime(StringBuilder builder, DateTime time) => builder.Append($"{time:HH':'mm':'ss':'fff}");

    public static StringBuilder AppendDateTimeNow(StringBuilder builder) => AppendDateTime(builder, App.Current.Clock.Now);

    static string[] NamesOfOneLength()
    {
        string[] all = Enum.GetNames<LogType>();
        // The longest name, Exception, has 9 letters, so each is padded to 10: "Log" gets seven
        // spaces, and the brackets after it line up.
        return Array.ConvertAll(all, name => name.PadRight(all.Max(n => n.Length) + 1));
    }
}
