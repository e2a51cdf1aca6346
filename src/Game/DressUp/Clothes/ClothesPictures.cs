using System.Reactive.Linq;
using System.Reactive.Threading.Tasks;

namespace Orvane.DressUp;

/// <summary>The child's paintings of clothes and bodies. Each is read once while a character is being dressed, however many places show it.</summary>
public sealed class ClothesPictures : IDisposable
{
    readonly Dictionary<string, Task<Texture?>> paintings = [];
    readonly List<Texture> textures = [];

    /// <returns>null when the child has not coloured it, or when its picture is damaged.</returns>
    public Task<Texture?> GetColourImage(string key, StickerImageType kind = StickerImageType.UserColor)
    {
        string name = $"{key}_{kind}";
        if (!paintings.TryGetValue(name, out var painting))
        {
            paintings[name] = painting = Load(key, kind);
        }
        return painting;
    }

    public void Clear()
    {
        paintings.Clear();
        textures.ForEach(static texture => texture.Dispose());
        textures.Clear();
    }

    public void Dispose() => Clear();

    async Task<Texture?> Load(string key, StickerImageType kind)
    {
        var texture = new Texture(1, 1) { KeepPixels = false };
        textures.Add(texture);
        try
        {
            return await OrvaneDataService.Instance.TryLoadUserTexture(key, kind, texture).FirstOrDefaultAsync().ToTask();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"ClothesPictures::Load - '{key}' stays uncoloured: {error.Message}");
            return null;
        }
    }
}
