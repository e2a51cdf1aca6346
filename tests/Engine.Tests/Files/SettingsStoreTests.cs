/*
 * Checks that settings reach settings.txt and come back, also when the file is damaged, huge,
 * locked or impossible to write. Most tests prepare the file in a folder of their own, run a
 * TestApp on it, and read the file after the app is disposed, when what was set or repaired must
 * be on disk. The expected texts show the format: name, type and value with tabs between them, one
 * entry to a line.
 */
namespace EngineTests;

public class SettingsStoreTests
{
    [Fact]
    public void Values_survive_a_kill_a_moment_after_they_were_set()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        using (var first = new TestApp(folder: folder))
        {
            first.App.Settings.Set("number", -7);
            first.App.Settings.Set("share", 0.1f);
            // Tabs and line ends separate entries in the file, so they must be escaped in names
            // and values. A backslash followed by n must also come back as those two characters
            // and not as a line end.
            first.App.Settings.Set("tab\tand\\n\nline", "a\tb\\n\r\nc");
            first.App.Settings.Set("gone", 1);
            first.App.Settings.Delete("gone");
            // Nobody calls Save here: time passing in the app must be enough to bring the values
            // to disk.
            first.Seconds(1.1);

            // what a kill would leave
            Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "settings.txt")), 5000));
            // The app is still running and has the values in memory. A second store on a copy can
            // know only what the file holds.
            string copy = Directory.CreateTempSubdirectory().FullName;
            File.Copy(Path.Combine(folder, "settings.txt"), Path.Combine(copy, "settings.txt"));
            var store = new SettingsStore(Path.Combine(copy, "settings.txt"), first.App.Clock, first.App.Files);
            Assert.Equal((-7, 0.1f, "a\tb\\n\r\nc"), (store.GetInt("number"), store.GetFloat("share"), store.GetText("tab\tand\\n\nline")));
            Assert.False(store.Has("gone"));
            Assert.Equal((3, "none"), (store.GetInt("share", 3), store.GetText("number", "none")));       // another type than it was stored as
            Directory.Delete(copy, true);
        }
        Directory.Delete(folder, true);
    }

    /// <summary>A folder stands in the way, as a full disk would. A child's songs are among the settings.</summary>
    [Fact]
    public void What_finds_no_room_is_owed_like_any_other_work()
    {
        using var test = new TestApp();
        string file = Directory.CreateDirectory(Path.Combine(test.Folder, "settings.txt")).FullName;
        test.App.Settings.Set("song", 5);
        test.App.Settings.Save();
        // Save neither throws nor forgets: the write that failed stays owed, and Pay tries it
        // again once the folder is gone.
        Assert.True(test.App.Files.Owes);
        Directory.Delete(file);
        test.Wait(test.App.Files.Pay());
        Assert.Contains("song\tint\t5\n", File.ReadAllText(file));
    }

    [Fact]
    public void A_damaged_file_is_kept_aside_and_what_was_whole_in_it_lives_on()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "settings.txt");
        File.WriteAllText(file, "broken\tint\tfi\nkept\tint\t5");
        // The first run finds "fi" where a number should be, sets the file aside and writes what
        // was whole. The second starts from the mended file and must leave the one set aside as it
        // is.
        for (int run = 0; run < 2; run++)
        {
            using var test = new TestApp(folder: folder);
            Assert.Equal(5, test.App.Settings.GetInt("kept"));
        }
        Assert.Equal(["kept\tint\t5\n"], [File.ReadAllText(file)]);
        Assert.Equal("broken\tint\tfi\nkept\tint\t5", File.ReadAllText(file + ".damaged"));
        Directory.Delete(folder, true);
    }

    [Fact]
    public void However_large_a_file_is_only_the_value_that_makes_it_so_is_lost()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "settings.txt");
        // 20 << 20 is 20,971,520 characters. The entries before and after the giant show that
        // reading goes on past it.
        File.WriteAllText(file, $"first\tint\t5\ngiant\ttext\t{new string('x', 20 << 20)}\nlast\tint\t7\n");
        using (var test = new TestApp(folder: folder))
        {
            Assert.Equal((5, 7, false), (test.App.Settings.GetInt("first"), test.App.Settings.GetInt("last"), test.App.Settings.Has("giant")));
        }
        Assert.Equal("first\tint\t5\nlast\tint\t7\n", File.ReadAllText(file));
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_file_that_a_backup_holds_at_the_start_loses_nothing()
    {
        string folder = Directory.CreateTempSubdirectory().FullName, file = Path.Combine(folder, "settings.txt");
        File.WriteAllText(file, "old\tint\t5\nchanged\tint\t1\n");
        // FileShare.None keeps the app from opening the file, so it starts without knowing what is
        // in it.
        var backup = new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        using (var test = new TestApp(folder: folder))
        {
            // Set while the old values are still unknown. Later the file's 1 must not win over
            // this 2, and "old" must not be lost by writing "changed" alone.
            test.App.Settings.Set("changed", 2);
            // Two seconds with the file held, then two more with it free, in which the store can
            // read it and bring both together.
            test.Seconds(2);
            backup.Dispose();
            test.Seconds(2);
            Assert.Equal(5, test.App.Settings.GetInt("old"));
        }
        Assert.Equal("changed\tint\t2\nold\tint\t5\n", File.ReadAllText(file));
        Directory.Delete(folder, true);
    }
}
