/*
 * Turns a configured list of keyed texts into a dictionary for lookup. Init fills it, asking the
 * subclass which keys count and in what form a text is stored; TryGetValue and ContainsKey read
 * it. Both sides take the same lock, so a reader waits while the map is cleared and refilled.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugServer;

/// <summary>A text and the key under which it is found.</summary>
public sealed class WebAsset<TKey>
{
    public TKey key = default!;
    public string textAsset = "";
}

/// <summary>Texts of the content by their keys. Workers may read while the main thread fills it anew.</summary>
public abstract class TextAssetDataStore<TKey, TValue> where TKey : notnull
{
    readonly Lock readLock = new();
    readonly Dictionary<TKey, TValue> encodedFileMap = [];

    public List<WebAsset<TKey>> assets = [];

    public void Init()
    {
        lock (readLock)
        {
            encodedFileMap.Clear();
            foreach (var asset in assets)
            {
                if (IsKeyValid(asset.key) && asset.textAsset != "")
                {
                    // Add throws on a key that is there already, so keys in assets must be unique;
                    // the entries after it and OnInit would then be skipped.
                    encodedFileMap.Add(asset.key, GetStoredValue(asset.textAsset));
                }
                else
                {
                    Log.Error($"Asset {asset.key} is not configured correctly.");
                }
            }
        }
        // Runs outside the lock, so readers needn't wait for what a subclass loads here.
        OnInit();
    }

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        lock (readLock)
        {
            return encodedFileMap.TryGetValue(key, out value);
        }
    }

    public bool ContainsKey(TKey key) => TryGetValue(key, out _);

    protected abstract bool IsKeyValid(TKey key);
    protected abstract TValue GetStoredValue(string textAsset);
    protected virtual void OnInit() { }
}
