/*
 * Checks UserFiles: writes that run in the background, reads that already see them, and files that
 * survive failures, locks and kills. A write takes a path and a function that makes the bytes, and
 * gives a Task<bool> that Stands waits for; a read takes a function that decodes the bytes and
 * gives null when it can't be done. Trouble is staged with plain files: a folder where a file
 * should go, a file where a folder should be, a held handle, or drafts and a journal left lying. A
 * new UserFiles on the same folder plays the next start of the program.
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
        // The sleep keeps the first write busy while the second one is asked for.
        _ = files.Write(path, () => { Thread.Sleep(50); return "old"u8.ToArray(); });
        _ = files.Write(path, () => "new"u8.ToArray());

        // Read before Finish: the answer must be the newest content asked for, whether or not it
        // has reached the disk.
        Assert.Equal("new", files.Read(path, Text));
        files.Finish();
        Assert.Equal("new", File.ReadAllText(path));
        // No draft may stay beside the finished file. The folder "a" didn't exist before; the
        // write made it.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(path)!));
    }

    /// <summary>A folder stands in the way here. On some systems every program does that has the old file open.</summary>
    [Fact]
    public void What_stands_in_the_way_for_a_moment_costs_no_work()
    {
        string path = Path.Combine(folder, "picture");
        Directory.CreateDirectory(path);
        var write = new UserFiles(folder).Write(path, () => "new"u8.ToArray());
        // The write meets the folder for about 60 ms and must keep trying that long, since the
        // task has to end in true.
        Thread.Sleep(60);
        Directory.Delete(path);
        Assert.True(Stands(write));
        Assert.Equal("new", File.ReadAllText(path));
    }

    [Fact]
    public void What_finds_no_memory_for_a_moment_is_written_all_the_same()
    {
        int tries = 0;
        string path = Path.Combine(folder, "picture");
        // The first call throws and the second gives the bytes, so the function may be called more
        // than once for one write and must be able to repeat its result.
        Assert.True(Stands(new UserFiles(folder).Write(path, () => ++tries == 1 ? throw new OutOfMemoryException() : "new"u8.ToArray())));
        Assert.Equal("new", File.ReadAllText(path));
    }

    [Fact]
    public void A_write_that_fails_says_so_and_stops_no_other()
    {
        var files = new UserFiles(folder);
        // No folder can be made where this file stands, so the write to blocked/picture can't
        // succeed.
        File.WriteAllText(Path.Combine(folder, "blocked"), "a file where a folder should be");
        Exception? reason = null;

        var failing = files.Write(Path.Combine(folder, "blocked", "picture"), () => [1], error => reason = error);
        // An exception from the function that makes the bytes comes out as false and isn't thrown
        // at whoever waits.
        var failingToEncode = files.Write(Path.Combine(folder, "picture"), () => throw new InvalidOperationException());
        var good = files.Write(Path.Combine(folder, "other"), () => [1]);

        Assert.False(Stands(failing));
        // The reason is read right after the wait, so the callback must have run before the task
        // ends.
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

        // A decoder that throws FormatException marks the file as damaged. It moves to ".damaged",
        // so the write that follows destroys nothing.
        Assert.Null(files.Read<string>(path, _ => throw new FormatException()));
        Assert.True(Stands(files.Write(path, () => "fresh"u8.ToArray())));

        Assert.Equal("garbage", File.ReadAllText(path + ".damaged"));
        Assert.Equal("fresh", File.ReadAllText(path));
    }

    [Fact]
    public void A_file_for_which_there_is_no_memory_stays_and_is_read_later()
    {
        var files = new UserFiles(folder);
        string path = Path.Combine(folder, "painting");
        File.WriteAllText(path, "good");

        // Lack of memory says nothing about the file. Unlike after a FormatException, it stays in
        // its place and the next read gets it.
        Assert.Null(files.Read<string>(path, _ => throw new OutOfMemoryException()));
        Assert.Equal("good", files.Read(path, Text));
    }

    [Fact]
    public void Files_that_belong_together_change_together_or_not_at_all()
    {
        string[] paths = [.. "abc".Select(name => Path.Combine(folder, "set", name.ToString()))];
        var files = new UserFiles(folder);
        Assert.True(WriteAll("old"));

        // With a folder in place of the third file, the set can't be completed. The first two must
        // then still read "old", even if they had been replaced already.
        File.Delete(paths[2]);
        Directory.CreateDirectory(paths[2]);
        Assert.False(WriteAll("new"));
        Assert.Equal(["old", "old"], paths[..2].Select(File.ReadAllText));

        Directory.Delete(paths[2]);
        Assert.True(WriteAll("new"));
        Assert.Equal(["new", "new", "new"], paths.Select(File.ReadAllText));
        // Counts the whole tree: three files, so neither drafts nor a journal are left over.
        Assert.Equal(3, Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Length);

        bool WriteAll(string text) =>
            Stands(files.WriteTogether(paths.Select(path => (path, (Func<byte[]>)(() => System.Text.Encoding.UTF8.GetBytes(text))))));
    }

    [Fact]
    public void What_was_killed_half_way_through_is_carried_to_its_end()
    {
        string first = Path.Combine(folder, "first"), second = Path.Combine(folder, "second");
        File.WriteAllText(first, "new");
        File.WriteAllText(second, "old");
        // The state after a kill between two moves: the first draft has already become its file,
        // the second still lies beside the old one.
        File.WriteAllText(second + ".1.a.tmp", "new");
        // The journal holds pairs of lines, a draft and the file it is to become. The draft of
        // "first" is missing because its move is done, and that must not stop the second.
        File.WriteAllText(Path.Combine(folder, "changes.journal"), "first.1.a.tmp\nfirst\nsecond.1.a.tmp\nsecond");

        Assert.Equal("new", new UserFiles(folder).Read(second, Text));
        Assert.Equal([first, second], Directory.GetFiles(folder).Order());
    }

    [Fact]
    public void A_file_that_another_program_holds_is_neither_moved_nor_overwritten_and_read_later()
    {
        var files = new UserFiles(folder);
        string path = Path.Combine(folder, "world");
        File.WriteAllText(path, "good");
        using (new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.Null(files.Read(path, Text));
            // A locked file gives null like a damaged one, but IsLocked tells them apart and the
            // file isn't set aside.
            Assert.True(files.IsLocked(path));
        }
        // The lock is gone, yet the write is refused: nobody has read the file since, so "empty"
        // would replace content the program never saw. The read that succeeds next opens the way
        // for the write after it.
        Assert.False(Stands(files.Write(path, () => "empty"u8.ToArray())));
        Assert.Equal("good", files.Read(path, Text));
        Assert.True(Stands(files.Write(path, () => "better"u8.ToArray())));
    }

    [Fact]
    public void A_giant_is_set_aside_unread()
    {
        string path = Path.Combine(folder, "giant");
        using (var giant = File.Create(path))
        {
            // Sets a length of 3,221,225,472 bytes without writing any. That is more than one byte
            // array can hold, and without the L the shift would overflow an int.
            giant.SetLength(3L << 30);
        }
        // Counts the allocations of all threads, so reading the file on a worker would show as
        // well.
        long before = GC.GetTotalAllocatedBytes();
        Assert.Null(new UserFiles(folder).Read(path, bytes => bytes));
        Assert.InRange(GC.GetTotalAllocatedBytes() - before, 0, 10 << 20);
        Assert.True(File.Exists(path + ".damaged"));
    }

    [Fact]
    public void Only_drafts_of_earlier_runs_are_swept_away()
    {
        // A draft's name carries the id of the process that wrote it. This one bears the running
        // process's id and must stay; the one with id 1 counts as left over.
        string running = Path.Combine(folder, $"y.{Environment.ProcessId}.b.tmp");
        File.WriteAllText(Path.Combine(folder, "x.1.a.tmp"), "");
        File.WriteAllText(running, "");

        new UserFiles(folder).Finish();

        Assert.Equal([running], Directory.GetFiles(folder));
    }

    /// <summary>
    /// The journals in turn: a target that climbs out of the folder, full paths outside it, a first
    /// line that names no draft, a null character in the names, and a line without its partner.
    /// </summary>
    [Theory]
    [InlineData("mine.1.a.tmp\n../outside")]
    [InlineData("OUTSIDE.1.a.tmp\nOUTSIDE")]
    [InlineData("mine\nyours")]
    [InlineData("mi\0ne.1.a.tmp\nmi\0ne")]
    [InlineData("mine.1.a.tmp\nmine\nyours")]
    public void A_journal_that_makes_no_sense_moves_nothing_and_stops_no_write(string journal)
    {
        string outside = Directory.CreateTempSubdirectory("orvane-outside-").FullName, target = Path.Combine(outside, "letter");
        File.WriteAllText(target, "dear");
        // The draft beside the letter really exists, so following the second journal would turn
        // "dear" into "spoilt".
        File.WriteAllText(target + ".1.a.tmp", "spoilt");
        File.WriteAllText(Path.Combine(folder, "mine"), "old");
        File.WriteAllText(Path.Combine(folder, "changes.journal"), journal.Replace("OUTSIDE", target));

        var files = new UserFiles(folder);
        string[] paths = [Path.Combine(folder, "mine"), Path.Combine(folder, "yours")];
        Assert.Equal(("old", "dear"), (files.Read(paths[0], Text), File.ReadAllText(target)));
        // The bad journal must not block later sets either, although they need a journal of their
        // own.
        Assert.True(Stands(files.WriteTogether(paths.Select(path => (path, (Func<byte[]>)(() => "new"u8.ToArray()))))));
        Directory.Delete(outside, recursive: true);
    }

    /// <summary>A file stands where the folder should be, as a full disk would.</summary>
    [Fact]
    public void What_finds_no_room_is_read_as_if_it_stood_and_written_as_soon_as_it_can_be()
    {
        var files = new UserFiles(folder);
        string full = Path.Combine(folder, "full"), list = Path.Combine(full, "list"), first = Path.Combine(full, "1"), second = Path.Combine(full, "2");
        File.WriteAllText(full, "");
        // False means not on disk yet. The content is kept and owed, and the read below finds it.
        Assert.False(Stands(WriteTogether((first, "one"), (list, "1"))));
        // Writes "list" a second time while the first is still owed; the later content, "1 2",
        // takes its place.
        Assert.False(Stands(WriteTogether((second, "two"), (list, "1 2"))));
        Assert.Equal(("one", "1 2", true, true), (files.Read(first, Text), files.Read(list, Text), files.Exists(first), files.Owes));
        // Deleting a file that is only owed succeeds and drops it from what is owed, so "1"
        // doesn't appear after Pay.
        Assert.True(Stands(files.Delete(first)));

        File.Delete(full);
        Assert.True(Stands(files.Pay()));
        Assert.False(files.Owes);
        Assert.Equal([second, list], Directory.GetFiles(full).Order());
        Assert.Equal("1 2", File.ReadAllText(list));

        Task<bool> WriteTogether(params (string Path, string Text)[] all) =>
            files.WriteTogether(all.Select(file => (file.Path, (Func<byte[]>)(() => System.Text.Encoding.UTF8.GetBytes(file.Text)))));
    }
}
