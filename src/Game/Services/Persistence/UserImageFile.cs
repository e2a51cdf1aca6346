namespace Orvane.Persistence;

/// <summary>An image file of the child, as an address that others hand on and as the picture in it.</summary>
public static class UserImageFile
{
    /// <summary>Twice of what is ever written. A damaged file may claim any size, and would take all memory for it.</summary>
    const int LargestSide = 2048;

    /// <summary>An address unescapes what looks escaped, so a folder may be called "50%25" only in here.</summary>
    public static Uri AddressOf(string path) =>
        new($"{Uri.UriSchemeFile}://{(path.StartsWith('/') ? "" : "/")}{path.Replace("%", "%25").Replace("#", "%23").Replace("?", "%3F")}");

    public static Texture Decode(byte[] file) => Texture.Decode(file, largestSide: LargestSide);

    /// <summary>For a worker. It is held as large as it is shown, as all that is drawn from a file.</summary>
    /// <param name="finish">Changes the pixels, of which it hears the width and height, each time they are unpacked.</param>
    public static Texture Unpack(byte[] file, Action<Span<byte>, int, int>? finish) => Texture.Unpacked(file, LargestSide, finish);

    /// <returns>null when there is none, or none that can be read.</returns>
    public static Texture? Read(string path) => App.Current.Files.Read(path, Decode);
}
