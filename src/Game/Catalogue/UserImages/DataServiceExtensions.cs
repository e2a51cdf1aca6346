using Orvane.Persistence;

namespace Orvane.Data;

/// <summary>Where the child's images lie, and what is done to their textures on the way there.</summary>
public static class DataServiceExtensions
{
    /// <param name="stickerID">A sticker, or "ID_NUMBER" for an outfit or a painted copy.</param>
    public static string GetRelativeUserImagePath(string stickerID, StickerImageType kind) => LegacyLocalRepository.GetRelativeUserImagePath(KeyOf(stickerID, kind));
    public static string GetFullUserImagePath(string stickerID, StickerImageType kind) => LegacyLocalRepository.GetFullUserImagePath(KeyOf(stickerID, kind));

    internal static string KeyOf(string stickerID, StickerImageType kind) => $"{stickerID}_{kind}";

    /// <summary>A copy in another size, blended between the four pixels around each place. A pixel's place is its corner, so the same size gives the same picture.</summary>
    public static Texture ScaleTexture(Texture source, int targetWidth, int targetHeight)
    {
        var target = new Texture(targetWidth, targetHeight) { Filter = TextureFilter.Linear };
        var from = source.Pixels;
        var to = target.Pixels;
        for (int y = 0; y < targetHeight; y++)
        {
            var (row, nextRow, down) = Place(y, targetHeight, source.Height);
            for (int x = 0; x < targetWidth; x++)
            {
                var (column, nextColumn, right) = Place(x, targetWidth, source.Width);
                int a = (row * source.Width + column) * 4, b = (row * source.Width + nextColumn) * 4;
                int c = (nextRow * source.Width + column) * 4, d = (nextRow * source.Width + nextColumn) * 4;
                int at = (y * targetWidth + x) * 4;
                for (int i = 0; i < 4; i++)
                {
                    float low = from[a + i] + (from[b + i] - from[a + i]) * right, high = from[c + i] + (from[d + i] - from[c + i]) * right;
                    to[at + i] = (byte)(low + (high - low) * down + 0.5f);
                }
            }
        }
        return target;

        static (int At, int Next, float Part) Place(int i, int count, int sourceCount)
        {
            float place = i * (float)sourceCount / count;
            return ((int)place, Math.Min((int)place + 1, sourceCount - 1), place - (int)place);
        }
    }

    /// <summary>A copy upside down.</summary>
    public static Texture FlipTexture(Texture source, int originalWidth, int originalHeight)
    {
        var target = new Texture(originalWidth, originalHeight);
        for (int y = 0; y < originalHeight; y++)
        {
            source.Pixels.Slice(y * source.Width * 4, originalWidth * 4).CopyTo(target.Pixels[((originalHeight - 1 - y) * originalWidth * 4)..]);
        }
        return target;
    }
}
