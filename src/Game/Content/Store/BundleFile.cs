using System.Security.Cryptography;

namespace AssetBundles;

/// <summary>A bundle as it lies on the disk, enciphered or not.</summary>
static class BundleFile
{
    /// <summary>On any thread. Throws an <see cref="InvalidDataException"/> or <see cref="IOException"/> when it can't be opened.</summary>
    public static AssetPack Open(string path) =>
        Utility.AssetBundlesIsEncrypt ? new AssetPack(Decipher(File.ReadAllBytes(path))) : AssetPack.Open(path);

    /// <summary>Reads all of it. Throws when anything is damaged, or when it is another bundle than the one that was meant.</summary>
    public static void Check(string path, Predicate<AssetPack> isMeant)
    {
        using var pack = Open(path);
        if (!isMeant(pack))
        {
            throw new InvalidDataException("this is another bundle");
        }
        foreach (string file in pack.Paths)
        {
            pack.Read(file);
        }
    }

    public static byte[] Decipher(byte[] bytes)
    {
        try
        {
            return Utility.AssetBundlesIsEncrypt ? CryptoUtility.DecryptBytesToBytes(bytes, Utility.AssetBundlesEncryptDecryptPassword) : bytes;
        }
        catch (CryptographicException error)
        {
            throw new InvalidDataException("damaged, or enciphered with another password", error);
        }
    }

    public static byte[] Encipher(byte[] bytes) =>
        Utility.AssetBundlesIsEncrypt ? CryptoUtility.EncryptBytesToBytes(bytes, Utility.AssetBundlesEncryptDecryptPassword) : bytes;
}
