using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Wrenfield.Caches;

/// <summary>Texts as files of one folder, for what may be long. A worker writes them: a slow disk would hold up a frame.</summary>
public sealed class TextFileCache(string folder) : ICache<string, string, string>
{
    readonly FileSystemDataCache<string> files = new(folder);

    public bool TryGet(string key, [MaybeNullWhen(false)] out string data)
    {
        data = files.PathOf(key) is { } path ? App.Current.Files.Read(path, Encoding.UTF8.GetString) : null;
        return data != null;
    }

    public void Add(string key, string data)
    {
        if (files.PathOf(key) is { } path)
        {
            _ = App.Current.Files.Write(path, () => Encoding.UTF8.GetBytes(data));
        }
    }

    public void Remove(string key) => files.Remove(key);
    public void Prune(int maximumNumberOfElements) => files.Prune(maximumNumberOfElements);
}
