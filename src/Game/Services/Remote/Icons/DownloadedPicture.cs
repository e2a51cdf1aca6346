namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Pictures that a server has sent. Some aren't any.</summary>
public static class DownloadedPicture
{
    /// <summary>Bytes of a file.</summary>
    public const int Longest = 8 << 20;

    /// <summary>No place shows them larger.</summary>
    const int LargestSide = 2048;

    /// <returns>null for what is no picture: a login page, say.</returns>
    public static Texture? Decode(byte[] file)
    {
        try
        {
            return Texture.Decode(file, keepPixels: false, largestSide: LargestSide);
        }
        catch (Exception error) when (error is InvalidDataException or FormatException or NotSupportedException or ArgumentException)
        {
            Log.Warning($"DownloadedPicture::Decode - {error.Message}");
            return null;
        }
    }
}
