/*
 * Checks the password functions against a fixed cipher text, and the seeded encryptor by a round
 * trip through its text form. The first must give the same result each time, the second a
 * different one each time.
 */
using System.Security.Cryptography;

namespace Game.Tests.Services;

public class EncryptionTests
{
    /// <summary>What other tools make of the same text and password.</summary>
    [Fact]
    public void A_text_is_enciphered_as_everywhere_and_comes_back_with_its_password_only()
    {
        const string password = "open sesame", cipher = "JSs5V+aG+3OlE2KReBFZrY==";
        Assert.Equal(cipher, CryptoUtility.EncryptStringToString("paper", password));
        Assert.Equal("paper", CryptoUtility.DecryptStringToString(cipher, password));
        Assert.Throws<CryptographicException>(() => CryptoUtility.DecryptStringToString(cipher, "open barley"));
        // Padding adds between 1 and 16 bytes, so empty input fills one block of 16, and a full
        // block of 16 grows to 32.
        Assert.Equal([16, 32], new[] { 0, 16 }.Select(length => CryptoUtility.EncryptBytesToBytes(new byte[length], password).Length));
    }

    [Fact]
    public void A_seed_always_opens_what_it_has_closed()
    {
        var closed = new AesStringEncryptor("fox").Encrypt("Füchse");
        // The data is read back from its text, so what deciphering needs besides the seed must be
        // contained in it.
        Assert.True(AesEncryptedData.TryGetFromString(closed.ToString(), out var read));
        Assert.Equal("Füchse", new AesStringEncryptor("fox").Decrypt(read));
        Assert.NotEqual(closed.ToString(), new AesStringEncryptor("fox").Encrypt("Füchse").ToString());
        Assert.All(["", "AAAA", "AA:AA:AA"], text => Assert.False(AesEncryptedData.TryGetFromString(text, out _)));
    }
}
