using System.Diagnostics.CodeAnalysis;

namespace Orvane.Outreach;

/// <summary>A link that says by its query what is meant.</summary>
public interface IDeepLink
{
    bool TryGetValue(string key, [MaybeNullWhen(false)] out string value);
}
