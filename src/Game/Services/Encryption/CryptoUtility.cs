using System.Security.Cryptography;
using System.Text;

namespace Wrenfield.Utils;

/// <summary>
/// Encryption with a password, in the form that stored and served files have: AES-128 in ECB mode, its key the MD5 digest of the password.
/// It hides content from the curious; it is no safe for secrets. What is damaged,
/// or has another password, throws a <see cref="CryptographicException"/>.
/// </summary>
public static class CryptoUtility
{
    const string alphabet = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789#$%&*!";

    static readonly Random s_random = new();

    public static string EncryptStringToString(string text, string password) => EncryptBytesToString(Encoding.UTF8.GetBytes(text), password);
    public static string EncryptBytesToString(byte[] bytes, string password) => Convert.ToBase64String(EncryptBytesToBytes(bytes, password));

    public static byte[] EncryptBytesToBytes(byte[] bytes, string password)
    {
        using var aes = CipherOf(password);
        return aes.EncryptEcb(bytes, PaddingMode.PKCS7);
    }

    public static void EncryptFileToFile(string inputPath, string outputPath, string password) =>
        File.WriteAllBytes(outputPath, EncryptBytesToBytes(File.ReadAllBytes(inputPath), password));

    public static string DecryptStringToString(string text, string password) => DecryptBytesToString(Convert.FromBase64String(text), password);
    public static string DecryptBytesToString(byte[] bytes, string password) => Encoding.UTF8.GetString(DecryptBytesToBytes(bytes, password));

    public static byte[] DecryptBytesToBytes(byte[] bytes, string password)
    {
        using var aes = CipherOf(password);
        return aes.DecryptEcb(bytes, PaddingMode.PKCS7);
    }

    public static void DecryptFileToFile(string inputPath, string outputPath, string password) =>
        File.WriteAllBytes(outputPath, DecryptBytesToBytes(File.ReadAllBytes(inputPath), password));

    public static string RandomString(int length) => string.Concat(Enumerable.Range(0, length).Select(_ => alphabet[s_random.Next(alphabet.Length)]));

    /// <summary>The digest of a file as text, twice when its companion lies in the working folder.</summary>
    public static string ComputeHashForAsset(string path)
    {
        string digest = Encoding.Default.GetString(MD5.HashData(File.ReadAllBytes(path)));
        return File.Exists(Path.GetFileNameWithoutExtension(path) + ".meta") ? digest + digest : digest;
    }

    static Aes CipherOf(string password)
    {
        var aes = Aes.Create();
        aes.Key = MD5.HashData(Encoding.UTF8.GetBytes(password));
        return aes;
    }
}
