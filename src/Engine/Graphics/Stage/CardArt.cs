using System.Buffers.Binary;

namespace Engine;

/// <summary>A piece of the paper stage as the content build makes it from a drawing: its shape and its picture.</summary>
public sealed class CardArt(Mesh mesh, Texture picture)
{
    public Mesh Mesh { get; } = mesh;
    public Texture Picture { get; } = picture;

    /// <summary>The shape is wanted at once, the picture stays in the file.</summary>
    public static CardArt Read(AssetFile file)
    {
        int length = BinaryPrimitives.ReadInt32LittleEndian(file.Part(0, sizeof(int)));
        return new CardArt(Mesh.Decode(file.Part(sizeof(int), length)), Texture.Packed(file, sizeof(int) + length));
    }

    public static byte[] Encode(Mesh mesh, byte[] picture)
    {
        byte[] shape = mesh.Encode();
        return [.. BitConverter.GetBytes(shape.Length), .. shape, .. picture];
    }
}
