/*
 * Downloads a local file over an existing one through a file address and checks the order of
 * closing, checking and replacing, all in a temporary folder.
 */
namespace EngineTests;

public sealed class WebRequestTests
{
    /// <summary>Some systems let nobody open a file that is still being written: there no download would ever pass its check.</summary>
    [Fact]
    public void What_has_come_is_closed_before_it_is_checked_and_takes_the_place_of_what_is_still_read()
    {
        var folder = Directory.CreateTempSubdirectory("orvane-files-");
        string sent = Path.Combine(folder.FullName, "sent"), kept = Path.Combine(folder.FullName, "kept");
        File.WriteAllText(sent, "a world");
        File.WriteAllText(kept, "an older one");
        // Sharing Delete lets the file be replaced while this reader holds it open.
        var reader = new System.IO.StreamReader(new FileStream(kept, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete));
        // FileShare.None makes the check fail if the download still has its draft open.
        using var request = WebRequest.Download(new Uri(sent).AbsoluteUri, kept,
            draft => new FileStream(draft, FileMode.Open, FileAccess.Read, FileShare.None).Dispose());
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(30)));
        Assert.Null(request.Error);
        Assert.Equal(("a world", "an older one"), (File.ReadAllText(kept), reader.ReadToEnd()));
        reader.Dispose();
        // Only "sent" and "kept" may remain, so the draft must be gone.
        Assert.Equal(2, folder.GetFiles().Length);
        folder.Delete(recursive: true);
    }
}
