/*
 * Resizes a picture by finding, for each target pixel, its place in the source and blending the
 * four pixels round it, first along the two rows and then between them.
 */
namespace Wrenfield.AppIcons;

/// <summary>Scales pictures by mixing the four pixels round each place.</summary>
public static class TextureScaler
{
    public static Texture ScaleTexture(Texture texture, int width, int height, TextureFilter filterMode)
    {
        var target = new Texture(width, height) { Filter = filterMode };
        for (int i = 0; i < height; i++)
        {
            // One less than the height keeps y below the last row, so there is a row beneath to
            // mix with: from 1024 to 512, row 1 reads at about 2.
            float y = i * (texture.Height - 1f) / height;
            for (int j = 0; j < width; j++)
            {
                float x = j * (texture.Width - 1f) / width;
                var (row, column) = ((int)y, (int)x);
                var top = ColorLerpUnclamped(At(column, row), At(column + 1, row), x - column);
                var bottom = ColorLerpUnclamped(At(column, row + 1), At(column + 1, row + 1), x - column);
                // The cast to byte cuts off the fraction, so adding a half rounds: .5 becomes
                // 127.5, then 128.
                var mixed = ColorLerpUnclamped(top, bottom, y - row).Vector * 255 + new System.Numerics.Vector4(.5f);
                var pixel = target.Pixels[((i * width + j) * 4)..];
                (pixel[0], pixel[1], pixel[2], pixel[3]) = ((byte)mixed.X, (byte)mixed.Y, (byte)mixed.Z, (byte)mixed.W);
            }
        }
        return target;

        // The limit matters for a source one pixel wide or high, where the neighbour lies outside.
        Color At(int x, int y) => texture.GetPixel(Math.Min(x, texture.Width - 1), Math.Min(y, texture.Height - 1));
    }

    public static Color ColorLerpUnclamped(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
}
