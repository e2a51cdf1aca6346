using System.Text;

namespace Wrenfield.Core.Encryption;

/// <summary>Leaves the text readable, for looking into what is stored. Only a developer's build has it.</summary>
public sealed class DebugStringEncryptor : IAesStringEncryptor
{
    public const string DebugIv = "[Debug Encrypted]";

    public DebugStringEncryptor()
    {
        Log.Warning("Debug encryption is in use! Do not use this in production!");
#if !DEBUG
        throw new InvalidOperationException("Debug encryption is not enabled in build!");
#endif
    }

    public AesEncryptedData Encrypt(string text) => new(Encoding.UTF8.GetBytes(DebugIv), Encoding.UTF8.GetBytes(text));

    public string? Decrypt(AesEncryptedData data)
    {
        string iv = Encoding.UTF8.GetString(data.Iv), text = Encoding.UTF8.GetString(data.Data);
        if (iv == DebugIv)
        {
            return text;
        }
        Log.Error($"Expected IV:[Debug Encrypted] got {iv}, with data {text}");
        return null;
    }
}
