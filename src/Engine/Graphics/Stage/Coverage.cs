namespace Engine;

/// <summary>A small picture of one value a pixel, bottom row first, and the rectangle that it covers.</summary>
public sealed record Coverage(int Width, int Height, byte[] Values, Area Place)
{
    internal Texture ToTexture()
    {
        byte[] pixels = new byte[Width * Height * 4];
        for (int i = 0; i < pixels.Length; i++)
        {
            pixels[i] = Values[i / 4];
        }
        return new Texture(Width, Height, pixels) { Filter = TextureFilter.Linear, KeepPixels = false };
    }

    internal static Coverage Read(BinaryReader reader)
    {
        int width = reader.ReadInt32(), height = reader.ReadInt32();
        var place = new Area(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        return new Coverage(width, height, reader.ReadBytes(width * height), place);
    }

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Width);
        writer.Write(Height);
        foreach (float number in (ReadOnlySpan<float>)[Place.X, Place.Y, Place.Width, Place.Height])
        {
            writer.Write(number);
        }
        writer.Write(Values);
    }
}
