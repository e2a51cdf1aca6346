namespace Orvane.Data;

/// <summary>Where the child's images lie, and what is done to their textures on the way there.</summary>
public static class DataServiceExtensions
{
    /// <param name="stickerID">A sticker, or "ID_NUMBER" for an outfit or a painted copy.</param>
    public static string GetRelativeUserImagePath(string stickerID, StickerImageType kind) =>
        LegacyLocalRepository.GetRelativeUserImagePath(KeyOf(stickerID, kind));
    public static string GetFullUserImagePath(string stickerID, StickerImageType kind) =>
        LegacyLocalRepository.GetFullUserImagePath(KeyOf(stickerID, kind));

    internal static string KeyOf(string stickerID, StickerImageType kind) => $"{stickerID}_{kind}";

    /// <param name="itemIndex">The number of an outfit or a painted copy; -1 for everything else.</param>
    internal static string IdOf(string stickerID, int itemIndex) =>
        itemIndex < 0 ? stickerID : DressupManifest.getManifestKeyByString(stickerID, itemIndex);

    /// <summary>
    /// A copy in another size, blended between the four pixels around each place.
    /// A pixel's place is its corner, so the same size gives the same picture.
    /// </summary>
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

    /// <summary>
    /// A copy in which what the mask marks is turned round within itself:
    /// writing that must stay readable when the sticker faces the other way.
    /// </summary>
    /// <returns>null when the mask does not fit.</returns>
    public static Texture? MirrorTexture(Texture input, Texture? mirrorMask)
    {
        if (mirrorMask?.Size != input.Size)
        {
            Log.Error($"Textures are different size, input is ({input.Width},{input.Height}) mask is ({mirrorMask?.Width ?? 0},{mirrorMask?.Height ?? 0}).");
            return null;
        }
        var result = new Texture(input.Width, input.Height, input.Pixels.ToArray());
        int[] run = [.. Enumerable.Range(0, input.Width).SkipWhile(x => !HasMarks(x)).TakeWhile(HasMarks)];
        if (run.Length == 0)
        {
            Log.Error("No mask pixels found in image!");
        }
        foreach (int x in run)
        {
            for (int y = 0; y < input.Height; y++)
            {
                if (IsMarked(x, y))
                {
                    input.Pixels.Slice((y * input.Width + x) * 4, 4).CopyTo(result.Pixels[((y * input.Width + run[0] + run[^1] - x) * 4)..]);
                }
            }
        }
        return result;

        bool HasMarks(int x) => Enumerable.Range(0, input.Height).Any(y => IsMarked(x, y));
        bool IsMarked(int x, int y) => mirrorMask.GetPixel(x, y) != Color.Black;
    }

    /// <summary>Lays a page's lines over its painting.</summary>
    /// <param name="lineArt">Premultiplied, as content is.</param>
    public static void DrawLines(Texture painting, Texture lineArt)
    {
        var to = painting.Pixels;
        var lines = (lineArt.Size == painting.Size ? lineArt : lineArt.Resized(painting.Width, painting.Height)).Pixels;
        for (int i = 0; i < to.Length; i += 4)
        {
            int open = 255 - lines[i + 3];
            for (int channel = i; open < 255 && channel < i + 4; channel++)
            {
                to[channel] = (byte)(lines[channel] + to[channel] * open / 255);
            }
        }
    }

    /// <summary>
    /// Makes white what was painted beside the figure: it belongs to the page, and would stick to a sticker's edge in scraps. The outlines stay.
    /// </summary>
    /// <param name="regions">Clear beside the figure.</param>
    /// <param name="lines">Premultiplied, as content is.</param>
    public static void CutOut(Span<byte> painting, int width, int height, Texture regions, Texture lines)
    {
        using var figure = regions.Lend(width, height);
        using var drawing = lines.Lend(width, height);
        Span<byte> inside = figure.Bytes, drawn = drawing.Bytes;
        for (int i = 0; i < painting.Length; i += 4)
        {
            int share = inside[i + 3], paper = byte.MaxValue - drawn[i + 3];
            for (int channel = i; share < byte.MaxValue && channel < i + 4; channel++)
            {
                painting[channel] = (byte)((painting[channel] * share + (drawn[channel] + paper) * (byte.MaxValue - share)) / byte.MaxValue);
            }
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
