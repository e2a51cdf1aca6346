/*
 * Turns text into AES data and back with one key, derived from the seed in the constructor and
 * kept for the object's life. Each Encrypt takes a new vector and returns it with the data, as
 * Decrypt needs both.
 */
using System.Security.Cryptography;
using System.Text;

namespace Wrenfield.Core.Encryption;

/// <summary>AES-256 in CBC mode. The same seed always gives the same key.</summary>
public sealed class AesStringEncryptor : IAesStringEncryptor
{
    /// <summary>
    /// Changing one of these changes the derived key, and what was encrypted before can't be read.
    /// </summary>
    const int KeySizeBytes = 32, saltSize = 8, iterations = 1000;

    readonly byte[] key;

    public AesStringEncryptor(string keySeed)
    {
        byte[] seed = Encoding.UTF8.GetBytes(keySeed), salt = new byte[saltSize];
        // The four zeros fill up a seed shorter than the four bytes that ToInt32 reads: "ab" gives
        // 61 62 00 00.
        new Random(BitConverter.ToInt32([.. seed.Take(sizeof(int)), 0, 0, 0, 0])).NextBytes(salt);
        key = Rfc2898DeriveBytes.Pbkdf2(seed, salt, iterations, HashAlgorithmName.SHA1, KeySizeBytes);
    }

    public AesEncryptedData Encrypt(string text)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        // The vector is made when first read and then stays, so both reads of IV give the same
        // bytes.
        return new AesEncryptedData(aes.IV, aes.EncryptCbc(Encoding.UTF8.GetBytes(text), aes.IV));
    }

    public string Decrypt(AesEncryptedData data)
    {
        using var aes = Aes.Create();
        aes.Key = key;
        return Encoding.UTF8.GetString(aes.DecryptCbc(data.Data, data.Iv));
    }
}
