/*
 * Turns a card's alpha into small pictures of bytes, each returned with the area it covers,
 * measured from the card's middle line and its foot. The ground picture is worked out backwards:
 * each of its points asks which height of the card would throw a shadow there, and averages the
 * card around that spot. A second, tighter darkening where the card touches the ground is laid
 * over it. The wall picture is simply the card drawn small, blurred and shifted, of which only the
 * alpha is kept.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws the shadows that a piece of card throws, as small pictures of coverage.</summary>
public static class ShadowPictures
{
    const int Columns = 160, Rows = 64, WallSide = 128;
    const float Margin = .28f, Highest = 3.2f, WallRoom = .15f;

    /// <summary>On the ground: the card's outline laid down towards the viewer and to the right, softer and paler the higher it comes from.</summary>
    public static Coverage OnGround(SKBitmap picture, float foot, float unit)
    {
        var alpha = new AlphaGrid(picture, 160);
        float cell = alpha.Cell * unit, width = picture.Width * unit, high = MathF.Min(picture.Height * unit, Highest);
        float ends = picture.Height * unit > Highest ? 2.5f : float.PositiveInfinity;      // a tall tree's shadow runs out, so that nobody sees where it is cut off
        var place = Area.Between(new Vector2(-width / 2 - Margin, CardShadow.Forward * high - Margin),
            new Vector2(width / 2 + CardShadow.Right * high + Margin, Margin));
        // Points spread evenly over a disc of radius 1: the square root keeps them from crowding
        // in the middle, and the constant angle between them from lining up.
        Vector2[] disc =
            [.. Enumerable.Range(0, 40).Select(i => MathF.Sqrt((i + .5f) / 40) * new Vector2(MathF.Cos(i * 2.39996f), MathF.Sin(i * 2.39996f)))];
        byte[] values = new byte[Columns * Rows];
        for (int column = 0; column < Columns; column++)
        {
            float x = place.X + place.Width * (column + .5f) / Columns, contact = Contact(x);
            for (int row = 0; row < Rows; row++)
            {
                float z = place.Y + place.Height * (row + .5f) / Rows;
                // The height whose shadow falls on this row also sets the softness: .045 at the
                // foot, .145 at height 1.
                float from = MathF.Max(z / CardShadow.Forward, 0), blur = .045f + .1f * from, cast = 0;
                foreach (var spot in disc)
                {
                    float y = (z + spot.Y * blur) / CardShadow.Forward;
                    cast += y >= 0 ? CardAt(x + spot.X * blur - CardShadow.Right * y, y) : 0;
                }
                // The cast fades with height to .28 of its strength. A card cut at Highest also
                // runs out over its last two fifths: at .8 of the height, 2.5 * .2 leaves half.
                cast *= MathF.Max(0, 1 - .72f * from / high) * Math.Clamp(ends * (1 - from / high), 0, 1) / disc.Length;
                // Nothing is left in the outermost columns and rows, so the picture's edge can't
                // show as a line.
                float rim = MathF.Min(1, MathF.Min(MathF.Min(column, Columns - 1 - column) / 5f, MathF.Min(row, Rows - 1 - row) / 3f));
                float touch = contact * MathF.Exp(-(z / .075f) * (z / .075f));
                // The stronger of the two counts, not their sum, so the foot isn't darkened twice.
                values[row * Columns + column] = (byte)(255 * MathF.Min(1, MathF.Max(cast * .62f, touch) * rim));
            }
        }
        return new Coverage(Columns, Rows, values, place);

        // how much of the card is there, at a height above the ground
        float CardAt(float x, float y) =>
            y < 0 ? 0 : alpha[(int)MathF.Round((x + width / 2) / cell - .5f), (int)MathF.Round((foot * unit - y) / cell - .5f)];

        // what touches the ground, softly
        float Contact(float x)
        {
            float sum = 0, weights = 0;
            for (int k = -6; k <= 6; k++)
            {
                float weight = MathF.Exp(-k * k / 14f), most = 0;
                for (float y = .01f; y < .14f; y += .02f)
                {
                    // Lower parts count for more: .96 at .01 above the ground, .48 at .13.
                    most = MathF.Max(most, CardAt(x + k * .022f, y) * (1 - y * 4));
                }
                sum += most * weight;
                weights += weight;
            }
            return sum / weights;
        }
    }

    /// <summary>Behind the card, a little lower and to the right.</summary>
    public static Coverage OnWall(SKBitmap picture, float foot, float unit)
    {
        float side = MathF.Max(picture.Width, picture.Height) * unit + 2 * WallRoom, scale = WallSide / side;
        using var small = new SKBitmap(new SKImageInfo(WallSide, WallSide, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(small);
        using var paint = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(.032f * scale, .032f * scale) };
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(WallSide / 2f + .035f * scale, (WallRoom + .05f) * scale);
        canvas.Scale(unit * scale);
        canvas.DrawBitmap(picture, -picture.Width / 2f, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        byte[] values = new byte[WallSide * WallSide];
        for (int i = 0; i < values.Length; i++)
        {
            // The bitmap has its top row first, the coverage its bottom row: value 0 comes from
            // row 127, byte 65027, the alpha of its first pixel.
            values[i] = small.GetPixelSpan()[((WallSide - 1 - i / WallSide) * WallSide + i % WallSide) * 4 + 3];
        }
        // The foot is height 0, so the card's top lies at foot * unit, with WallRoom above it.
        return new Coverage(WallSide, WallSide, values, new Area(-side / 2, foot * unit + WallRoom - side, side, side));
    }
}
