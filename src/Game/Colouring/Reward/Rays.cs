namespace Orvane.UI;

/// <summary>
/// Rays from the middle to the rim of its rectangle. They fill the window and never rest: as a picture they would cost ten times as much.
/// </summary>
public sealed class Rays : Graphic
{
    const int Count = 12;
    const float FirstDegrees = -23, WideDegrees = 15;

    /// <summary>Half the width of their soft edges.</summary>
    const float Soft = 1.5f;

    protected override void Draw(QuadList quads)
    {
        for (int ray = 0; ray < Count; ray++)
        {
            float degrees = FirstDegrees + ray * 360f / Count;
            Vector2 first = Direction(degrees), last = Direction(degrees + WideDegrees);
            Vector2 firstOut = Direction(degrees - 90) * Soft, lastOut = Direction(degrees + WideDegrees + 90) * Soft;
            Vector2 tip = Direction(degrees + WideDegrees / 2) * Soft / MathF.Sin(float.DegreesToRadians(WideDegrees / 2));
            Vector2 from = first * Rect.Size.X / 2, to = last * Rect.Size.X / 2;
            var corners = quads.Add(null, 3);
            (corners[0], corners[1], corners[2], corners[3]) = (Clear(tip + 2 * firstOut), Clear(from + firstOut), Full(from - firstOut), Full(tip));
            (corners[4], corners[5], corners[6], corners[7]) = (Full(tip), Full(from - firstOut), Full(to - lastOut), Full(tip));
            (corners[8], corners[9], corners[10], corners[11]) = (Clear(tip + 2 * lastOut), Clear(to + lastOut), Full(to - lastOut), Full(tip));
        }
    }

    static Vector2 Direction(float degrees) => new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));
    static QuadVertex Full(Vector2 place) => new(new Vector3(place, 0), default, uint.MaxValue);
    static QuadVertex Clear(Vector2 place) => new(new Vector3(place, 0), default, 0);
}
