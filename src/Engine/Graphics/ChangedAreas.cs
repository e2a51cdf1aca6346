
namespace Engine;

/// <summary>
/// The parts of a picture that look different: a few rectangles, so that a glint here and a ripple there don't cost all that lies between them.
/// </summary>
sealed class ChangedAreas
{
    /// <summary>Each one is a drawing of its own; so many pixels more cost as much.</summary>
    const float Dearer = 25_000;
    const int Most = 3;

    readonly Area[] areas = new Area[Most + 1];
    int count;

    public ReadOnlySpan<Area> All => areas.AsSpan(0, count);
    public bool IsEmpty => count == 0;

    /// <summary>All that changed lies in it.</summary>
    public Area Whole
    {
        get
        {
            var whole = default(Area);
            foreach (var area in All)
            {
                whole = whole.Union(area);
            }
            return whole;
        }
    }

    public void Clear() => count = 0;

    public void Add(Area area)
    {
        if (area.Width <= 0 || area.Height <= 0)
        {
            return;
        }
        areas[count++] = area;
        while (FindPair() is var (first, second))
        {
            areas[first] = areas[first].Union(areas[second]);
            areas[second] = areas[--count];
        }
    }

    /// <summary>Two that are cheaper to draw as one, or the best two when there are too many.</summary>
    (int First, int Second)? FindPair()
    {
        (int, int)? best = null;
        float least = count > Most ? float.MaxValue : Dearer;
        for (int i = 0; i < count; i++)
        {
            for (int j = i + 1; j < count; j++)
            {
                float more = SizeOf(areas[i].Union(areas[j])) - SizeOf(areas[i]) - SizeOf(areas[j]);
                if (more < least)
                {
                    (best, least) = ((i, j), more);
                }
            }
        }
        return best;

        static float SizeOf(Area area) => area.Width * area.Height;
    }
}
