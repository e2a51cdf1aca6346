/*
 * Checks the two caches, one in the settings and one in files, for what Prune keeps and for keys
 * that point outside the folder. Time comes from the test app's clock, which the tests move to set
 * the order of use.
 */
namespace Game.Tests.Services;

public class CacheTests
{
    [Fact]
    public void What_was_not_used_for_longest_goes_first()
    {
        using var app = new TestApp();
        // The settings cache finds unreadable text where it keeps its list and must work all the
        // same.
        app.App.Settings.Set("texts__meta", "[not a list");
        Check(new SettingsStoreCache("texts"), "text");
        Check(new FileSystemDataCache<string>(Path.Combine(app.Folder, "cache/")), [1, 2]);

        void Check<T>(ICache<T, T, string> cache, T value)
        {
            string[] keys = ["a", "b", "c"];
            foreach (string key in keys)
            {
                cache.Add(key, value);
                app.Seconds(1);
            }
            // Reading a counts as use, so b is now the oldest and is the one that goes when two
            // may stay.
            cache.TryGet("a", out _);
            cache.Prune(2);
            Assert.Equal(["a", "c"], keys.Where(key => cache.TryGet(key, out _)));
        }
    }

    [Fact]
    public void What_came_last_stays_also_after_the_clock_was_put_back()
    {
        using var app = new TestApp();
        var cache = new FileSystemDataCache<string>(Path.Combine(app.Folder, "cache"));
        cache.Add("old", [1]);
        // The new entry now bears an earlier time than the old one, and must still be the one that
        // is kept.
        app.Time.Now -= TimeSpan.FromHours(2);
        cache.Add("new", [2]);
        cache.Prune(1);
        Assert.Equal((false, true), (cache.TryGet("old", out _), cache.TryGet("new", out _)));
    }

    [Fact]
    public void A_key_never_leads_out_of_the_folder()
    {
        using var app = new TestApp();
        string work = Path.Combine(app.Folder, "work.xml");
        File.WriteAllText(work, "the child's");
        var cache = new FileSystemDataCache<string>(Path.Combine(app.Folder, "cache"));
        // One key climbs out by a relative path. The other is absolute, and Path.Combine would
        // return it as it is, which is the path of the work file itself.
        foreach (string key in (string[])["../work.xml", work])
        {
            Assert.False(cache.TryGet(key, out _));
            cache.Add(key, [1]);
            cache.Remove(key);
        }
        Assert.Equal("the child's", File.ReadAllText(work));
    }
}
