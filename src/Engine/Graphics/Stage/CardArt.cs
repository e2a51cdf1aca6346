using System.Buffers.Binary;

namespace Engine;

/// <summary>A piece of the paper stage as the content build makes it from a drawing: its shape and its picture.</summary>
public sealed class CardArt(Mesh mesh, Texture picture)
{
    public Mesh Mesh { get; } = mesh;
    public Texture Picture { get; } = picture;

    /// <param name="readAgain">Where the file can be had once more, for the picture.</param>
    public static CardArt Decode(byte[] file, Func<byte[]> readAgain)
    {
        int picture = 4 + BinaryPrimitives.ReadInt32LittleEndian(file);
        return new CardArt(Mesh.Decode(file[4..picture]), Texture.Packed(file[picture..], () => readAgain()[picture..]));
    }

    public static byte[] Encode(Mesh mesh, byte[] picture)
    {
        byte[] shape = mesh.Encode();
        return [.. BitConverter.GetBytes(shape.Length), .. shape, .. picture];
    }
}
