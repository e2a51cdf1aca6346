/*
 * Measures a colouring page pixel by pixel and collects what would make it hard to paint. Make
 * builds a PageCheck, whose constructor does all the work: it fills free and areas and sets
 * isWholeSheet, then runs the three Find methods, which read these and add to problems. A bad
 * region throws nothing, so one run reports them together. Region 0 is the bare paper, which the
 * size checks leave out.
 */
namespace ContentTool;

/// <summary>
/// Looks at a colouring page as a child with a paint bucket does: every free spot belongs to one region and is large enough for a finger.
/// </summary>
sealed class PageCheck
{
    const int Size = ColouringPage.Size, BigArea = 2500, BigOnes = 12, Margin = 28;

    /// <summary>A thing to wear takes a part of its sheet, and is coloured twice as large.</summary>
    readonly bool isThing;

    readonly ColouringPage page;
    readonly bool[] free = new bool[Size * Size];       // not below ink
    /// <summary>
    /// Free pixels of each region, at its number in page.Map; ink adds to none.
    /// </summary>
    readonly int[] areas;
    /// <summary>
    /// True if no pixel is bare paper. Such a picture may fill the margin and needs no number of
    /// big regions.
    /// </summary>
    readonly bool isWholeSheet;
    readonly List<ContentException> problems = [];

    PageCheck(ColouringPage page)
    {
        this.page = page;
        // The body lies in "wardrobe/" too, but is held to the limits of a page.
        isThing = page.Source.Path.StartsWith("wardrobe/") && !page.Source.Path.EndsWith("/body.svg");
        areas = new int[page.Regions.Count];
        for (int i = 0; i < free.Length; i++)
        {
            free[i] = page.Lines[i] < 128;
            areas[page.Map[i]] += free[i] ? 1 : 0;
        }
        isWholeSheet = !page.Map.Contains((byte)0);
        FindSmallRegions();
        FindOpenBorders();
        FindMargin();
    }

    int LeastArea => isThing ? 700 : 2000;
    int LeastWidth => isThing ? 17 : 30;

    public static IEnumerable<Product> Make(Source source) => [Findings.Of(source, new PageCheck(new ColouringPage(source)).problems)];

    void FindSmallRegions()
    {
        float[] widths = Widths();
        for (int r = 1; r < areas.Length; r++)
        {
            // The first test that holds names the problem, so a hidden region is not also called
            // small. On a page 1999 free pixels are too few, while 2000 go on to the test of
            // width.
            string? problem = areas[r] == 0 ? "is hidden"
                : areas[r] < LeastArea ? $"is too small to paint: {areas[r]} of {LeastArea} square units"
                : widths[r] < LeastWidth ? $"is too narrow to paint: {widths[r]:0} of {LeastWidth} units" : null;
            if (problem != null)
            {
                Add(r, problem);
            }
        }
        int big = areas.Skip(1).Count(a => a >= BigArea);
        if (big < BigOnes && !isWholeSheet && !isThing)
        {
            problems.Add(page.Source.Error(page.Drawing.Xml.Root,
                $"only {big} regions (filled shapes with an id) are larger than {BigArea} square units; {BigOnes} are needed"));
        }
    }

    /// <summary>The widest circle that fits into each region, between its lines.</summary>
    float[] Widths()
    {
        // Ink starts at 0 and free pixels at more than any real distance; the two passes bring
        // these down to the way to the nearest ink, border or edge.
        float[] distance = [.. free.Select(f => f ? 1e6f : 0)];
        (int X, int Y, float Far)[] steps = [(-1, 0, 1), (0, -1, 1), (-1, -1, 1.414f), (1, -1, 1.414f)];
        foreach (int way in (int[])[1, -1])         // once from above, once from below
        {
            for (int n = 0; n < distance.Length; n++)
            {
                int i = way > 0 ? n : distance.Length - 1 - n;
                foreach (var step in steps)
                {
                    // Multiplied by way, the steps lead only to pixels that this pass has already
                    // visited: left and above at first, right and below on the way back.
                    int x = i % Size + step.X * way, y = i / Size + step.Y * way, j = y * Size + x;
                    bool isOutside = x < 0 || y < 0 || x >= Size || y >= Size;
                    // isOutside comes first because j is no valid index there.
                    float there = isOutside || page.Map[j] != page.Map[i] ? 0 : distance[j];
                    distance[i] = Math.Min(distance[i], there + step.Far);
                }
            }
        }
        float[] widest = new float[areas.Length];
        for (int i = 0; i < distance.Length; i++)
        {
            // A long strip of 28 free pixels reaches 14 in its middle and counts as 28; one of 29
            // reaches 15, counts as 30 and passes on a page.
            widest[page.Map[i]] = Math.Max(widest[page.Map[i]], 2 * distance[i]);
        }
        return widest;
    }

    /// <summary>Where two regions meet there is ink, or paint would seem to run out of the lines.</summary>
    void FindOpenBorders()
    {
        var open = new Dictionary<(int, int), (int Count, int Place)>();
        for (int i = 0; i < Size * (Size - 1); i++)
        {
            // In the last column i stands in for the right neighbour, and a pixel never differs
            // from itself.
            foreach (int j in (int[])[i % Size < Size - 1 ? i + 1 : i, i + Size])
            {
                if (page.Map[i] != page.Map[j] && free[i] && free[j])
                {
                    // With the larger number first, both directions count as one border and upper
                    // is never the bare paper.
                    var pair = (Math.Max(page.Map[i], page.Map[j]), Math.Min(page.Map[i], page.Map[j]));
                    open[pair] = (open.GetValueOrDefault(pair).Count + 1, i);
                }
            }
        }
        // One or two touching pairs are let pass; place is the last one found.
        foreach (var ((upper, lower), (count, place)) in open.Where(o => o.Value.Count > 2))
        {
            Add(upper, $"has no line towards \"{page.Regions[lower].Name}\" at {place % Size}, {place / Size} ({count} pixels)");
        }
    }

    void FindMargin()
    {
        int[] used = [.. Enumerable.Range(0, free.Length).Where(i => !free[i] || page.Map[i] > 0)];
        // The indices run row by row, so the first and last give top and low, while left and right
        // need a search.
        int left = used.Min(i => i % Size), right = used.Max(i => i % Size), top = used[0] / Size, low = used[^1] / Size;
        if (!isWholeSheet && (left < Margin || top < Margin || right > Size - Margin || low > Size - Margin))
        {
            problems.Add(page.Source.Error(page.Drawing.Xml.Root,
                $"the drawing reaches into the margin of {Margin}: {left}, {top} to {right}, {low}"));
        }
    }

    void Add(int region, string problem) => problems.Add(page.Source.Error(page.Regions[region].Shape, $"\"{page.Regions[region].Name}\" {problem}"));
}
