using System.Text;

namespace Wrenfield.Logs;

/// <summary>Copies the log of this run into a file that support can be sent. It goes when the program ends.</summary>
public sealed class FileSystemLog : Singleton<FileSystemLog>
{
    readonly Lock fileLock = new();
    StreamWriter? streamWriter;
    bool hasFailed;

    public string Path => System.IO.Path.Combine(App.DataFolder, "Log.txt");

    public void CreateFileStream() => streamWriter ??= new StreamWriter(Path, append: true, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false));

    /// <summary>The next line opens the file again.</summary>
    public void DisposeFileStream()
    {
        lock (fileLock)
        {
            streamWriter?.Dispose();
            streamWriter = null;
        }
    }

    protected override void OnInitialize()
    {
        Directory.CreateDirectory(App.DataFolder);      // the first run starts without one
        Log.Written += Application_LogMessageReceived;
        CreateFileStream();
        base.OnInitialize();
    }

    protected override void OnQuit()
    {
        Log.Written -= Application_LogMessageReceived;
        DisposeFileStream();
        File.Delete(Path);
    }

    protected override void OnTeardown()
    {
        Log.Written -= Application_LogMessageReceived;
        DisposeFileStream();
        base.OnTeardown();
    }

    /// <summary>A full disk must not disturb whoever has something to log.</summary>
    void Application_LogMessageReceived(LogLine line)
    {
        lock (fileLock)
        {
            try
            {
                if (hasFailed)
                {
                    return;
                }
                CreateFileStream();
                string level =
                    line.Level switch { LogLevel.Error => "ERROR", LogLevel.Warning => "WARNING", LogLevel.Exception => "EXCEPTION", _ => "INFO" };
                streamWriter!.WriteLine($"{App.Clock.Now:T} [{level}] - {line.Text}");
                if (line.Level == LogLevel.Exception)
                {
                    streamWriter.WriteLine(line.Error);
                }
                streamWriter.Flush();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                hasFailed = true;
            }
        }
    }
}
