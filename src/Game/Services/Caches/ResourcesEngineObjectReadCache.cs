using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.Caches;

/// <summary>What comes with the program, in a folder of its content.</summary>
public sealed class ResourcesEngineObjectReadCache<T, TKey>(string root, Func<TKey, string>? keyToPath = null) : IReadCache<T, TKey> where T : class
{
    readonly Func<TKey, string> keyToPath = keyToPath ?? KeyTransformations.AsString;

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out T data)
    {
        data = App.Current.Assets.Find<T>($"{root}/{keyToPath(key)}");
        return data != null;
    }
}
