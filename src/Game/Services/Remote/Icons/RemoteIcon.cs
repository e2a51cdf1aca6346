using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace Wrenfield.RemoteServicesToolkit;

/// <summary>A picture on a server. The same checksum is the same picture, wherever it lies.</summary>
/// <param name="url">null, like the checksum, where a feed says so: there is no picture then.</param>
public sealed partial class RemoteIcon(string? url, string? checksum) : IEquatable<RemoteIcon>
{
    public string Url { get; } = url ?? "";
    public string Checksum { get; } = checksum ?? "";

    /// <summary>Its file among those that are kept. The checksum comes from outside and must not lead to another folder.</summary>
    public string FileName => PlainName().IsMatch(Checksum) ? Checksum : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Checksum)));

    public bool Equals(RemoteIcon? other) => other != null && other.Checksum == Checksum;
    public override bool Equals(object? other) => Equals(other as RemoteIcon);
    public override int GetHashCode() => Checksum.GetHashCode();

    [GeneratedRegex("^[A-Za-z0-9_-]{1,128}$")]
    private static partial Regex PlainName();
}
