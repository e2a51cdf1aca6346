/*
 * Collects log lines in a buffer on whichever thread logs, and brings them to disk in a background
 * task. Create makes the component and calls Begin, which moves the last run's files aside, opens
 * both streams and starts the routine Write. That routine runs one WritePass at a time, so the
 * builder and the list being written need no lock; LogLock guards just the buffer that loggers
 * fill. Teardown stops listening, waits for the running pass and makes a last one before it
 * releases the streams.
 */
using System.Text;

namespace Wrenfield.LogUtilities;

/// <summary>
/// Keeps two log files of this run, one with stack traces and one without, and those of the run before. A worker writes once a frame
/// what has come in from all threads.
/// </summary>
public sealed class EngineLogFileWriter : Component, IEngineLogFileWriter
{
    const string OutputRoot = "Wrenfield/Logs";
    public const string FullLogsPath = OutputRoot + "/LogsFull.txt", FullLogsBackupPath = OutputRoot + "/LogsFull_previous.txt";
    public const string CompactLogsPath = OutputRoot + "/LogsCompact.txt", CompactLogsBackupPath = OutputRoot + "/LogsCompact_previous.txt";

    readonly Lock LogLock = new();
    readonly StringBuilder text = new();
    List<LogMessage> MessageBuffer = [], writing = [];
    IFileStreamService fileStreamService = null!;
    /// <summary>
    /// The latest pass, kept so that teardown can wait for it.
    /// </summary>
    Task pass = Task.CompletedTask;

    public SharedStream? FullLogsStream { get; private set; }
    public SharedStream? CompactLogsStream { get; private set; }
    public static string OutputDirectory => OutputRoot;

    public static EngineLogFileWriter Create(IFileStreamService fileStreamService)
    {
        var holder = new SceneObject("EngineLogFileWriter");
        holder.KeepAcrossScenes();
        var writer = holder.Add<EngineLogFileWriter>();
        writer.Begin(fileStreamService);
        return writer;
    }

    protected override void OnCreate() => Log.Written += LogMessageReceived;

    /// <summary>
    /// The order matters: no new lines, then no running pass, then the rest of the buffer, and the
    /// streams go last because WritePass still writes to them.
    /// </summary>
    protected override void OnTeardown()
    {
        Log.Written -= LogMessageReceived;
        pass.Wait();
        WritePass(App.Clock.Frame);
        // OfType leaves out the nulls that remain when Begin got no streams.
        foreach (var stream in new[] { FullLogsStream, CompactLogsStream }.OfType<SharedStream>())
        {
            fileStreamService.ReleaseFileStream(stream);
        }
    }

    void Begin(IFileStreamService streams)
    {
        fileStreamService = streams;
        // The files move before they are opened, or the new run would write into the old ones.
        // Move works below PersistentDataPath, so the stream service must have the same root
        // folder.
        PersistantDataUtilities.Move(FullLogsPath, FullLogsBackupPath, overwrite: true);
        PersistantDataUtilities.Move(CompactLogsPath, CompactLogsBackupPath, overwrite: true);
        if (!streams.TryGetFileStream(FullLogsPath, out var full) || !streams.TryGetFileStream(CompactLogsPath, out var compact))
        {
            Log.Error("Could not get file streams for logs!");
            return;
        }
        (FullLogsStream, CompactLogsStream) = (full, compact);
        string header = Header();
        full.WriteLine(header);
        compact.WriteLine(header);
        StartRoutine(Write());
        Log.Info($"EngineLogFileWriter started, output directory: {OutputRoot}");
    }

    IEnumerator Write()
    {
        while (true)
        {
            // Read here and not in the worker; the lines of one pass all get this number.
            long frame = App.Clock.Frame;
            yield return Wait.EndOfFrame;
            pass = Task.Run(() => WritePass(frame));
            // Waiting for the pass keeps two from running at once, which would mix up the shared
            // builder and lists.
            yield return pass;
        }
    }

    void WritePass(long frame)
    {
        lock (LogLock)
        {
            (MessageBuffer, writing) = (writing, MessageBuffer);        // whoever logs meanwhile need not wait for the disk
        }
        foreach (var message in writing)
        {
            text.Clear().Append(LogUtilities.GetLogTypeWithTrailingWhitespace(message.LogType)).Append('[');
            LogUtilities.AppendDateTime(text, message.Time).Append(" Frame:").Append(frame).Append("] ").AppendLine(message.Message);
            CompactLogsStream?.Write(text);
            // The compact line must be written first, because the stack trace is then appended to
            // the same builder. Without an error the trace is empty, and the full log gets a blank
            // line instead.
            FullLogsStream?.Write(text.AppendLine(message.StackTrace));
        }
        // The next swap makes this list the buffer again; uncleared, its lines would be written
        // twice.
        writing.Clear();
    }

    /// <summary>
    /// Runs on the thread that logs, so it only stores the line and its time; formatting is left to
    /// the pass.
    /// </summary>
    void LogMessageReceived(LogLine line)
    {
        lock (LogLock)
        {
            MessageBuffer.Add(new LogMessage(line.Text, line.Error?.ToString() ?? "",
                EngineLogUtilities.GetWrenfieldLogType(line.Level), App.Clock.Now));
        }
    }

    string Header()
    {
        const string line = "--------------------------------------------------------------------------\n";
        // Without a window the graphics card isn't asked, and its line reads "GPU:  ()".
        var (gpu, api) = App.HasWindow ? (App.Gpu.Name, App.Gpu.Api) : ("", "");
        // Memory is divided by 2^30: 17179869184 bytes are shown as 16.00GB.
        return $"{line}{App.Product.Identifier}\nApp Version: {App.Product.Version}\nEngine Version: {typeof(App).Assembly.GetName().Version}\nDevice: {Device.Model} () \n"
            + $"Display: {App.Screen.Width} x {App.Screen.Height}\nCPU: {Device.Processor}\nGPU: {gpu} ({api})\n"
            + $"Memory: {GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / (float)(1 << 30):F2}GB\n{line}";
    }

    readonly record struct LogMessage(string Message, string StackTrace, LogType LogType, DateTime Time);
}
