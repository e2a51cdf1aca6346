namespace Orvane.Painting;

/// <summary>
/// A quick hand is seen only at a few places far apart. This lays points between them along a curve that leaves each place in the direction
/// in which it arrived, so a scribble has no corners. It never waits for the next place: the paint stays under the finger.
/// </summary>
/// <param name="zoom">How much larger than all of it the page is seen: so much nearer the eye is to a corner.</param>
sealed class SmoothPath(float zoom)
{
    /// <summary>Short enough for a stroke to walk straight, and for the eye to see a curve.</summary>
    const float PieceLength = .012f;
    const int MostPieces = 64;

    PointData? last;
    Vector2? lastWay;
    Vector2 heading;

    /// <summary>Adds the points that lead to this one, and itself.</summary>
    public void Lead(PointData next, List<PointData> points)
    {
        if (last is { } from)
        {
            var way = next.tc - from.tc;
            float length = way.Length();
            if (length == 0)
            {
                return;         // a slow machine sees the finger at one place for several steps
            }

            // it arrives as a parabola through the last three places would; neither end may swing out much further than the way is long
            Vector2 leaving = Limited(lastWay == null ? way : heading, length), arriving = Limited(way + (way - (lastWay ?? way)) / 2, length * 1.2f);
            int pieces = Math.Min((int)MathF.Ceiling(length * zoom / PieceLength), MostPieces);
            for (int i = 1; i < pieces; i++)
            {
                float t = i / (float)pieces, rest = 1 - t;
                var place = from.tc + way * t * t * (3 - 2 * t) + (leaving * rest - arriving * t) * t * rest;
                points.Add(new PointData(place, float.Lerp(from.pressure, next.pressure, t)));
            }
            (lastWay, heading) = (way, arriving);
        }
        points.Add(next);
        last = next;
    }

    static Vector2 Limited(Vector2 way, float most) => way.Length() is var length && length > most ? way * (most / length) : way;
}
