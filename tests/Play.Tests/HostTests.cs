/*
 * Checks that a world is fetched from a web server when it is entered, kept on disk and replaced
 * when a newer one is published. Publish fills a folder by running the content tool, a WebServer
 * hands that folder out, and the program is given the server's address. The tests change what
 * happens between runs: the server goes away, the program is killed in mid-fetch, or the content
 * is published again. A sticker placed in one run must be there in a later one.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Play.Tests;

/// <summary>Worlds and pages that come from a web server.</summary>
public class HostTests
{
    const string Sticker = "Base_Sticker_Template";

    [WebServerFact]
    public void A_world_is_fetched_when_it_is_wanted_and_opens_later_without_the_server()
    {
        using var play = new Play();
        string tree = Path.Combine(play.Folder, "www"), address;
        Publish(tree);
        // The server stops at the end of this block, but its address is kept. The second run asks
        // there in vain, logs the error it is told to expect, and must open the world from disk.
        using (var server = new WebServer(tree))
        {
            address = server.Address;
            play.Run("SCN_MainMenu", $"""
                0 wait PlayButton
                +2.5 click PlayButton
                +0 wait PlayTab
                +1.5 click PlayTab
                +1.5 wait Badge
                +0 click Theatre_kavuro
                +0 wait Slot
                +0 wait Card_kelvaru.Pack1.zebra
                +4.5 drag Card_kelvaru.Pack1.zebra 600,640 740,680 in 0.5
                +1 click BackButton
                +0 wait Theatre_kavuro
                """, host: address);
        }
        play.Run("SCN_MainMenu", $"""
            0 wait PlayButton
            +2.5 click PlayButton
            +0 wait PlayTab
            +1.5 click PlayTab
            +1.5 click Theatre_kavuro
            +0 wait Slot
            +0 wait {Sticker}
            """, host: address, expected: "Error: [Asset Bundle Manager] Failed to download asset bundle version DB!");
        // One fetched world is all that may lie there: the one that was entered.
        Assert.Equal(["playset_kavuro.tpa"], Directory.GetFiles(Path.Combine(play.Data, "assetbundlefolder"), "*.tpa").Select(Path.GetFileName));
    }

    /// <summary>The program is killed while a world comes, and later the server has a newer one.</summary>
    [WebServerFact]
    public void Half_a_world_is_fetched_anew_and_a_newer_one_keeps_the_stickers()
    {
        using var play = new Play();
        string tree = Path.Combine(play.Folder, "www"), folder = Path.Combine(play.Data, "assetbundlefolder");
        const string enter = "0 wait PlayButton\n+2.5 click PlayButton\n+0 wait PlayTab\n+1.5 click PlayTab\n+2 click Theatre_kavuro\n";
        Publish(tree);
        string script = Path.Combine(play.Folder, "slow.txt");
        File.WriteAllText(script, enter + "+60 quit\n");
        // At 400 kilobytes a second there is time to catch the file half written; the 100,000
        // bytes awaited below take about a quarter of a second.
        using (var slow = new WebServer(tree, kilobytesPerSecond: 400))
        using (var killed = play.Start("--scene", "SCN_MainMenu", "--script", script, "--host", slow.Address))
        {
            // The lines are thrown away, but they must be read, or the program would stand still
            // once its output pipe is full.
            killed.OutputDataReceived += (_, _) => { };
            killed.BeginOutputReadLine();
            Assert.True(SpinWait.SpinUntil(() => Directory.Exists(folder) && Directory.GetFiles(folder)
                .Any(file => file.Contains("kavuro") && new FileInfo(file).Length > 100_000), TimeSpan.FromSeconds(60)));
            killed.Kill();
            killed.WaitForExit();
        }
        // A file that is not complete must not bear the final ending, since a later run would take
        // it for a finished world.
        Assert.Empty(Directory.GetFiles(folder, "*.tpa"));

        string log = Path.Combine(play.Folder, "server");
        using var server = new WebServer(tree, log);
        play.Run("SCN_MainMenu", enter + "+0 wait Card_kelvaru.Pack1.zebra\n+4.5 drag Card_kelvaru.Pack1.zebra 600,640 740,680 in 0.5\n+1 click BackButton\n+0 wait Theatre_kavuro", host: server.Address);
        // With the file gone, publishing has to write it anew, which gives the server a newer
        // world than the one on disk.
        File.Delete(Directory.GetFiles(tree, "playset_kavuro.tpa", SearchOption.AllDirectories).Single());
        Publish(tree);
        play.Run("SCN_MainMenu", $"0 wait PlayButton\n+6 click PlayButton\n+0 wait PlayTab\n+1.5 click PlayTab\n+2 click Theatre_kavuro\n+0 wait {Sticker}\n+15 screenshot newer.png", host: server.Address);
        // The log belongs to the second server, so the killed fetch is not in it. One request is
        // for the world that was cut off, the other for the newer one.
        Assert.Equal(2, server.Questions().Count(question => question.StartsWith("GET") && question.EndsWith("playset_kavuro.tpa")));
    }

    /// <summary>
    /// The compiler puts in the path of this source file, and the tool is looked for relative to
    /// it. Its release build must therefore exist before these tests run.
    /// </summary>
    static void Publish(string tree, [CallerFilePath] string here = "")
    {
        string tool = Path.Combine(Path.GetDirectoryName(here)!, "../../artifacts/bin/ContentTool/release/ContentTool.dll");
        using var publishing = Process.Start("dotnet", [tool, "publish", AppContext.BaseDirectory, tree]);
        publishing.WaitForExit();
        Assert.Equal(0, publishing.ExitCode);
    }
}
