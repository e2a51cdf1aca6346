/*
 * Checks what the program asks of the network: with a feeds address it goes to a local web server,
 * and without one it must open no connection. The first test plays twice in one Play, so that the
 * second run finds what the first has stored, and compares the server's questions of both. The
 * second test watches the running process through Linux's /proc until it quits.
 */
namespace Play.Tests;

public class OutreachTests
{
    /// <summary>The second start asks whether anything has changed, and fetches nothing.</summary>
    [WebServerFact]
    public void News_and_other_programs_come_from_a_plain_web_server_once()
    {
        using var play = new Play();
        using var server = new WebServer(Path.Combine(Here, "Feeds"), log: Path.Combine(play.Folder, "server"));
        play.Run("SCN_MainMenu", """
            0 wait PlayButton
            +6 click Postcard/All
            +1 click AllNews/Sheet/Next
            +0.5 drag 900,400 500,400 in 0.3
            +1 screenshot news.png
            +0.1 key escape
            +1 click MoreApps
            +1.5 screenshot programs.png
            +0.1 key escape
            +0.5 click Postcard
            +0 wait Fruit3
            """, feeds: server.Address);
        string[] first = server.Questions();
        Assert.Equal(2, first.Count(question => question.StartsWith("HEAD")));
        play.Run("SCN_MainMenu", "0 wait PlayButton\n+6 screenshot again.png", feeds: server.Address);
        // The server's list goes on over both runs, so the length of the first cuts it: after 6
        // questions, the second run's begin at index 6.
        string[] second = server.Questions()[first.Length..];
        Assert.Equal(2, second.Count(question => question.StartsWith("HEAD")));
        // Stricter than the next check: no .json may be fetched, not even one the first run didn't
        // ask for.
        Assert.DoesNotContain(second, question => question.Contains(".json") && question.StartsWith("GET"));
        Assert.DoesNotContain(second.Intersect(first), question => question.StartsWith("GET"));
    }

    /// <summary>From start to quit.</summary>
    [Fact]
    public void As_shipped_the_program_opens_no_connection()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }
        using var play = new Play();
        string script = Path.Combine(play.Folder, "script.txt");
        File.WriteAllText(script, "0 wait PlayButton\n+4 click PlayButton\n+2 click PlayTab\n+2 quit\n");
        // Started without Run, which would return only after the program has quit, too late to see
        // its sockets.
        using var program = play.Start("--scene", "SCN_MainMenu", "--script", script);
        // The output has to be taken away, or a full pipe would halt the program before it quits.
        program.OutputDataReceived += (_, _) => { };
        program.BeginOutputReadLine();
        while (!program.WaitForExit(20))
        {
            Assert.Empty(ConnectionsOf(program.Id));
        }
        Assert.Equal(0, program.ExitCode);
    }

    /// <summary>
    /// The compiler fills in this source file's path, so Feeds is found beside the source and not
    /// beside the built tests.
    /// </summary>
    static string Here => Path.GetDirectoryName(Folder())!;

    static string Folder([System.Runtime.CompilerServices.CallerFilePath] string file = "") => file;

    /// <summary>Its sockets that lead to an address; those of the window and the sound don't.</summary>
    static string[] ConnectionsOf(int process)
    {
        try
        {
            // A link such as "socket:[4711]" loses its first 8 characters and its last, which
            // leaves the inode 4711; the tables below name it in their tenth column, after one
            // heading line.
            var own = new DirectoryInfo($"/proc/{process}/fd").EnumerateFiles().Select(file => file.LinkTarget).OfType<string>()
                .Where(target => target.StartsWith("socket:[")).Select(target => target[8..^1]).ToHashSet();
            return [.. ((string[])["tcp", "tcp6", "udp", "udp6"]).SelectMany(kind => File.ReadLines($"/proc/{process}/net/{kind}").Skip(1))
                .Where(line => own.Contains(line.Split(' ', StringSplitOptions.RemoveEmptyEntries)[9]))];
        }
        catch (IOException)     // it has just quit
        {
            return [];
        }
    }
}
