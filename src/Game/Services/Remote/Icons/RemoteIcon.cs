using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Wrenfield.RemoteServicesToolkit;

/// <summary>A picture on a server. The same checksum is the same picture, wherever it lies.</summary>
public sealed partial class RemoteIcon(string url, string checksum) : IEquatable<RemoteIcon>
{
    public string Url => url;
    public string Checksum => checksum;

    /// <summary>Its file among those that are kept. The checksum comes from outside and must not lead to another folder.</summary>
    public string FileName => PlainName().IsMatch(checksum) ? checksum : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(checksum)));

    public bool Equals(RemoteIcon? other) => other != null && other.Checksum == checksum;
    public override bool Equals(object? other) => Equals(other as RemoteIcon);
    public override int GetHashCode() => checksum.GetHashCode();

    [GeneratedRegex("^[A-Za-z0-9_-]{1,128}$")]
    private static partial Regex PlainName();
}
