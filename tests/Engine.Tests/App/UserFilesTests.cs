/*
 * Exercises UserFiles on a real temporary folder. Writes are handed over as functions that make
 * the bytes and run in the background; their tasks tell success as true or false, and Finish waits
 * for what is outstanding. The tests cover the order of writes to one path, failures, damaged
 * files and leftover drafts.
 */
namespace EngineTests;

public sealed class UserFilesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("orvane-files-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Waits on this thread: an async test would leave the others on one without their graphics.</summary>
    static bool Stands(Task<bool> write) => write.GetAwaiter().GetResult();

    static string Text(byte[] bytes) => System.Text.Encoding.UTF8.GetString(bytes);

    [Fact]
    public void The_last_write_wins_however_long_the_first_one_takes()
    {
        var files = new UserFiles(folder);
        string path = Path.Combine(folder, "a", "picture");
        // The sleep keeps this write busy while the next one is ordered for the same path.
        _ = files.Write(path, () => { Thread.Sleep(50); return "old"u8.ToArray(); });
        _ = files.Write(path, () => "new"u8.ToArray());

        // Read comes before Finish, so it must give the newest text even if the disk doesn't have
        // it yet.
        Assert.Equal("new", files.Read(path, Text));
        files.Finish();
        Assert.Equal("new", File.ReadAllText(path));
        // No draft may be left beside the finished file.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(path)!));
    }

    [Fact]
    public void A_write_that_fails_says_so_and_stops_no_other()
    {
        var files = new UserFiles(folder);
        // A file of this name makes it impossible to create the folder that the first write needs.
        File.WriteAllText(Path.Combine(folder, "blocked"), "a file where a folder should be");
        Exception? reason = null;

        var failing = files.Write(Path.Combine(folder, "blocked", "picture"), () => [1], error => reason = error);
        // Fails while making the bytes, before the disk is involved, and must still end as false
        // and not as an exception.
        var failingToEncode = files.Write(Path.Combine(folder, "picture"), () => throw new InvalidOperationException());
        var good = files.Write(Path.Combine(folder, "other"), () => [1]);

        Assert.False(Stands(failing));
        Assert.IsAssignableFrom<IOException>(reason);
        Assert.False(Stands(failingToEncode));
        Assert.True(Stands(good));
    }

    [Fact]
    public void An_unreadable_file_stands_aside_before_anything_is_written_in_its_place()
    {
        var files = new UserFiles(folder);
        string path = Path.Combine(folder, "manifest");
        File.WriteAllText(path, "garbage");

        // A reader that throws yields null, and the file is kept under another name, so the next
        // write can't destroy it.
        Assert.Null(files.Read<string>(path, _ => throw new FormatException()));
        Assert.True(Stands(files.Write(path, () => "fresh"u8.ToArray())));

        Assert.Equal("garbage", File.ReadAllText(path + ".damaged"));
        Assert.Equal("fresh", File.ReadAllText(path));
    }

    [Fact]
    public void Only_old_drafts_are_swept_away()
    {
        string left = Path.Combine(folder, "x.1.a.tmp"), running = Path.Combine(folder, "y.2.b.tmp");
        File.WriteAllText(left, "");
        File.WriteAllText(running, "");
        // Age alone decides: a fresh draft may belong to a program that is still writing it.
        File.SetLastWriteTimeUtc(left, DateTime.UtcNow.AddDays(-2));

        new UserFiles(folder).Finish();

        Assert.Equal([running], Directory.GetFiles(folder));
    }
}
