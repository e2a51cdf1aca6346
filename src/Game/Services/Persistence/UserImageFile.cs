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

    /// <returns>null when there is none, or none that can be read.</returns>
    public static Texture? Read(string path) => App.Current.Files.Read(path, Decode);
}
