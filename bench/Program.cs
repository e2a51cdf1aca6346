/*
 * Runs the chosen plays, prints the median of each figure and writes the medians to a JSON report.
 * Without names it takes all plays but "worlds" and "hour". Missing arguments or an unknown name
 * end it with 2 before anything is measured.
 */
using System.Text.Json;
using Bench;

if (args is not [var program, var report, .. var names])
{
    Console.Error.WriteLine("use bench/run");
    return 2;
}

var plays = new Plays(program);
// Filling this lists content/playsets at once through Worlds, so the working directory matters for
// the other plays too.
Dictionary<string, (IEnumerable<Func<IEnumerable<Figure>>> Plays, int Times)> all = new()
{
    ["start"] = ([plays.Start], 5),
    ["scribble"] = ([plays.Scribble], 5),
    ["peer"] = ([Plays.PeerScribble], 5),
    ["rest"] = ([plays.Rest], 5),
    ["page"] = ([plays.Colouring], 5),
    ["savanna"] = ([plays.Savanna], 5),
    ["worlds"] = (plays.Worlds(), 3),
    ["download"] = ([plays.Download], 5),
    ["voices"] = ([Voices.Mix], 5),
    ["hour"] = ([plays.Hour], 1),
};
if (names.Except(all.Keys).Any())
{
    Console.Error.WriteLine("there are only: " + string.Join(' ', all.Keys));
    return 2;
}

List<Figure> figures = [];
foreach (var (play, times) in from name in names.Length > 0 ? names : all.Keys.Except(["worlds", "hour"]) from play in all[name].Plays select (play, all[name].Times))
{
    foreach (var same in Enumerable.Range(0, times).SelectMany(_ => play()).GroupBy(figure => figure.Name))
    {
        // Of five sorted values, 5 / 2 = 2 picks the third.
        var median = same.OrderBy(figure => figure.Value).ElementAt(same.Count() / 2);
        figures.Add(median with { Value = Math.Round(median.Value, median.Value < 1 ? 3 : 2) });
        Console.WriteLine(figures[^1]);
    }
}
File.WriteAllText(report, JsonSerializer.Serialize(figures, new JsonSerializerOptions(JsonSerializerDefaults.Web) { WriteIndented = true }));
return 0;
