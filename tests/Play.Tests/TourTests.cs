using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Play.Tests;

// Classes are tested side by side, the cases of one are not: so the worlds are dealt out to four.
public sealed class TourTests1 : TourTests
{
    [Theory, MemberData(nameof(Worlds), 0)]
    public void A_world_answers_everything_that_its_tour_does(string world) => Walk(world);
}

public sealed class TourTests2 : TourTests
{
    [Theory, MemberData(nameof(Worlds), 1)]
    public void A_world_answers_everything_that_its_tour_does(string world) => Walk(world);
}

public sealed class TourTests3 : TourTests
{
    [Theory, MemberData(nameof(Worlds), 2)]
    public void A_world_answers_everything_that_its_tour_does(string world) => Walk(world);
}

public sealed class TourTests4 : TourTests
{
    [Theory, MemberData(nameof(Worlds), 3)]
    public void A_world_answers_everything_that_its_tour_does(string world) => Walk(world);
}

/// <summary>
/// Walks through every world as a child would, from the play menu into its theatre and back: "Tours/NAME.txt" plays the world of the folder
/// "content/playsets/NAME". A warning in the log fails it as an error does. What follows a line "restart" is played after a new start,
/// on another day if the line names one.
/// A tour that bears the name of a scene, as that of a room within a world, begins there.
/// </summary>
public abstract partial class TourTests
{
    public static TheoryData<string> Worlds(int hand) =>
        [.. Directory.GetFiles(Path.Combine(Here(), "Tours"), "*.txt")
            .Select(file => Path.GetFileNameWithoutExtension(file)).Order().Where((_, i) => i % 4 == hand)];

    protected static void Walk(string world)
    {
        string record = Path.Combine(Here(), "../../content/playsets", world, "playset.xml");
        using var play = new Play();
        string[] tour = Restart().Split(File.ReadAllText(Path.Combine(Here(), "Tours", world + ".txt")));       // plays, and between them the days
        string log = File.Exists(record) ? FromTheMenu(play, world, File.ReadAllText(record), tour[0]) : play.Run(world, tour[0]);
        for (int later = 2; later < tour.Length; later += 2)
        {
            log += play.Run(world, tour[later], date: tour[later - 1] is "" ? null : tour[later - 1]);
        }
        Assert.DoesNotContain(log.Split('\n'), line => line.StartsWith("Warning: "));
    }

    static string FromTheMenu(Play play, string world, string record, string tour)
    {
        File.AppendAllText(Path.Combine(play.Data, "settings.txt"), $"Orvane.Playset.LastPlayed\ttext\t{Id().Match(record).Groups[1]}\n");
        return play.Run("SCN_MainMenu", $"""
            0 wait PlayButton
            +2 click PlayButton
            +1.5 click PlayTab
            +0 wait Theatre_{world}
            +1.5 click Theatre_{world}
            {tour}
            +1 key escape
            +0 wait Theatre_{world}
            """);
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    [GeneratedRegex(@"\nrestart ?([\d-]*)\n")]
    private static partial Regex Restart();

    [GeneratedRegex("playsetID=\"([^\"]+)\"")]
    private static partial Regex Id();
}
