namespace Wrenfield.Core.Encryption;

/// <summary>An encrypted text and the vector that it began with. As text both are Base64.</summary>
public record struct AesEncryptedData(byte[] Iv, byte[] Data)
{
    public const string Separator = ":";

    public override readonly string ToString() => Convert.ToBase64String(Iv) + Separator + Convert.ToBase64String(Data);

    /// <summary>Throws a <see cref="FormatException"/> when a part is no Base64.</summary>
    public static bool TryGetFromString(string text, out AesEncryptedData data)
    {
        string[] parts = text.Split(Separator);
        data = parts.Length == 2 ? new AesEncryptedData(Convert.FromBase64String(parts[0]), Convert.FromBase64String(parts[1])) : default;
        return parts.Length == 2;
    }
}
