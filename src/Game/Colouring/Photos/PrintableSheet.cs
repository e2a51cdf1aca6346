using System.IO.Compression;
using System.Text;

namespace Orvane.Painting.UI;

/// <summary>A picture on a sheet of A4, as a PDF: whatever prints it prints it at its full size.</summary>
static class PrintableSheet
{
    /// <summary>A4 in points.</summary>
    const int Width = 595, Height = 842;

    public static byte[] Encode(Texture page)
    {
        byte[] picture = Pack(page);
        // a PDF has the top row of a picture first and a texture the bottom one, so the picture is laid on the sheet head over heels
        byte[] placed = Encoding.ASCII.GetBytes($"{Width} 0 0 -{Height} 0 {Height} cm /Picture Do");
        using var file = new MemoryStream();
        List<long> places = [];
        Write("%PDF-1.4\n");
        Add("/Type /Catalog /Pages 2 0 R");
        Add("/Type /Pages /Kids [3 0 R] /Count 1");
        Add($"/Type /Page /Parent 2 0 R /MediaBox [0 0 {Width} {Height}] /Contents 4 0 R /Resources << /XObject << /Picture 5 0 R >> >>");
        Add($"/Length {placed.Length}", placed);
        Add($"/Type /XObject /Subtype /Image /Width {page.Width} /Height {page.Height} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /FlateDecode /Length {picture.Length}", picture);
        long table = file.Position;
        Write($"xref\n0 {places.Count + 1}\n0000000000 65535 f \n");
        foreach (long place in places)
        {
            Write($"{place:0000000000} 00000 n \n");
        }
        Write($"trailer\n<< /Size {places.Count + 1} /Root 1 0 R >>\nstartxref\n{table}\n%%EOF\n");
        return file.ToArray();

        void Write(string text) => file.Write(Encoding.ASCII.GetBytes(text));

        void Add(string entries, byte[]? stream = null)
        {
            places.Add(file.Position);
            Write($"{places.Count} 0 obj\n<< {entries} >>\n");
            if (stream != null)
            {
                Write("stream\n");
                file.Write(stream);
                Write("\nendstream\n");
            }
            Write("endobj\n");
        }
    }

    static byte[] Pack(Texture page)
    {
        var pixels = page.Pixels;
        byte[] colours = new byte[pixels.Length / 4 * 3];
        for (int from = 0, to = 0; from < pixels.Length; from += 4, to += 3)
        {
            pixels.Slice(from, 3).CopyTo(colours.AsSpan(to));
        }
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal))
        {
            zip.Write(colours);
        }
        return packed.ToArray();
    }
}
