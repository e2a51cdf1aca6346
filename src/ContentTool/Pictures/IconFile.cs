using System.Buffers.Binary;

namespace ContentTool;

/// <summary>The program's icon as Windows wants it: one file with the drawing in all sizes that its desktop shows.</summary>
static class IconFile
{
    const int HeadSize = 6, EntrySize = 16;
    static readonly int[] sizes = [16, 20, 24, 32, 40, 48, 64, 96, 128, 256];

    public static byte[] Encode(Drawing drawing)
    {
        byte[][] pictures = [.. sizes.Select(size =>
        {
            using var picture = drawing.Render(size, size);
            return PngFile.Encode(picture);
        })];
        byte[] head = new byte[HeadSize + EntrySize * sizes.Length];
        (head[2], head[4]) = (1, (byte)sizes.Length);       // an icon, not a pointer
        int place = head.Length;
        for (int i = 0; i < sizes.Length; i++)
        {
            var entry = head.AsSpan(HeadSize + EntrySize * i);
            entry[0] = entry[1] = (byte)sizes[i];           // 256 is written as 0
            (entry[4], entry[6]) = (1, 32);                 // one layer, bits a pixel
            BinaryPrimitives.WriteInt32LittleEndian(entry[8..], pictures[i].Length);
            BinaryPrimitives.WriteInt32LittleEndian(entry[12..], place);
            place += pictures[i].Length;
        }
        return [.. head, .. pictures.SelectMany(picture => picture)];
    }
}
