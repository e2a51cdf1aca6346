/*
 * Lets callers use either encryptor; Decrypt may answer null instead of throwing.
 */
namespace Wrenfield.Core.Encryption;

public interface IAesStringEncryptor
{
    AesEncryptedData Encrypt(string text);
    string? Decrypt(AesEncryptedData data);
}
