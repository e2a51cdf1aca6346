/*
 * Checks the log files from the shared stream at the bottom, through the loggers named after their
 * service, to the writer that keeps a compact and a full log. The constructor points the
 * persistent data at the test's own folder, and the logger and writer tests take their stream
 * service from there. Files are read only after their stream was released or their writer
 * destroyed.
 */
using System.Text.RegularExpressions;
using System.Text;
using Wrenfield.LogUtilities;

namespace Game.Tests.Services;

public sealed class LogFileTests : IDisposable
{
    readonly TestApp test = new();

    public LogFileTests() => PersistantDataUtilities.InitializePersistentDataUtilities(test.Folder);

    public void Dispose() => test.Dispose();

    [Fact]
    public void Writers_on_many_threads_share_one_file_until_the_last_lets_go()
    {
        var files = new FileStreamService(test.Folder);
        // Two spellings of one path must give the same stream. Each successful call has to be
        // matched by a release, so two releases are right and a third throws.
        Assert.True(files.TryGetFileStream("logs/a.txt", out var first) && files.TryGetFileStream("./logs/a.txt", out var second) && first == second);
        // Each thread writes 2000 times one letter in a single call, so a line with two letters
        // would show that writers had mixed.
        Parallel.For(0, 100, i => first.Write(new StringBuilder().Append((char)('a' + i % 26), 2000).Append('\n')));
        files.ReleaseFileStream(first);
        // One holder is left after the first release, so the stream must still take this line.
        first.WriteLine("end");
        files.ReleaseFileStream(first);
        Assert.ThrowsAny<Exception>(() => files.ReleaseFileStream(first));
        string[] lines = File.ReadAllLines(Path.Combine(test.Folder, "logs/a.txt"));
        // A hundred lines from the threads and the final one make 101. That last line is left out
        // of the check below.
        Assert.Equal(101, lines.Length);
        Assert.All(lines[..100], line => Assert.Equal(new string(line[0], 2000), line));
    }

    [Fact]
    public void A_service_has_one_logger_that_names_it()
    {
        var builder = new EngineServiceLoggerBuilder(PersistantDataUtilities.PersistentDataFileStreamService!);
        builder.Build<LogFileTests>().LogWarning("it rains");
        Assert.Equal("[LogFileTests] it rains", test.Complaints.Single());
        // A second logger for the same type is refused.
        Assert.Throws<InvalidOperationException>(builder.Build<LogFileTests>);
    }

    [Fact]
    public void The_log_is_kept_in_two_files_and_that_of_the_last_run_beside_them()
    {
        Directory.CreateDirectory(Path.Combine(test.Folder, EngineLogFileWriter.OutputDirectory));
        // This has to lie there before the writer is created, as it stands for the last run's log
        // that must end up in the backup.
        File.WriteAllText(Path.Combine(test.Folder, EngineLogFileWriter.CompactLogsPath), "yesterday");
        FrameCountProvider.Create();
        var writer = EngineLogFileWriter.Create(PersistantDataUtilities.PersistentDataFileStreamService!);
        // The exception is logged from another thread, and the steps that follow give the writer
        // time to take it up.
        test.Wait(Task.Run(() => { Log.Exception(new InvalidDataException("torn"), "a page"); return true; }));
        test.Step(3);
        writer.Object.Destroy();
        test.Step();
        string compact = Read(EngineLogFileWriter.CompactLogsPath), full = Read(EngineLogFileWriter.FullLogsPath);
        // In multiline mode $ matches only before \n, so the optional \r lets Windows line ends
        // pass too.
        Assert.Matches(new Regex(@"^Exception \[\d\d:\d\d:\d\d:\d\d\d Frame:\d+\] a page\r?$", RegexOptions.Multiline), compact);
        Assert.DoesNotContain("torn", compact);
        Assert.Contains("InvalidDataException: torn", full);
        Assert.Equal("yesterday", Read(EngineLogFileWriter.CompactLogsBackupPath));

        string Read(string path) => File.ReadAllText(Path.Combine(test.Folder, path));
    }
}
