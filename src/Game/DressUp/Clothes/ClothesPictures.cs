using System.Reactive.Linq;
using System.Reactive.Threading.Tasks;

namespace Orvane.DressUp;

/// <summary>The child's paintings of clothes and bodies. Each is read once while a character is being dressed, however many places show it.</summary>
public sealed class ClothesPictures : IDisposable
{
    readonly Dictionary<string, Task<Texture?>> paintings = [];
    readonly List<Texture> textures = [];

    /// <returns>null when the child has not coloured it, or when its picture is damaged.</returns>
    public Task<Texture?> GetColourImage(string key, StickerImageType kind = StickerImageType.UserColor) =>
        Remember($"{key}_{kind}", () => Load(key, kind));

    /// <summary>The same as the mirror and the sticker show it.</summary>
    /// <param name="page">Whose drawn colours show where the child has left it white.</param>
    public Task<Texture?> GetFilledImage(string key, IRuntimeStickerData page) => Remember(key, () =>
        page.Load<Texture>(page.EmbeddedFillMaskPath) is { } regions && page.Load<Texture>(page.EmbeddedColorPath) is { } drawn
            ? Load(key, StickerImageType.UserColor, (painting, width, height) => DrawnColours.FillIn(painting, width, height, regions, drawn))
            : GetColourImage(key));

    public void Clear()
    {
        paintings.Clear();
        textures.ForEach(static texture => texture.Dispose());
        textures.Clear();
    }

    public void Dispose() => Clear();

    Task<Texture?> Remember(string name, Func<Task<Texture?>> load)
    {
        if (!paintings.TryGetValue(name, out var painting))
        {
            paintings[name] = painting = load();
        }
        return painting;
    }

    async Task<Texture?> Load(string key, StickerImageType kind, Action<Span<byte>, int, int>? finish = null)
    {
        var texture = new Texture(1, 1) { KeepPixels = false };
        textures.Add(texture);
        try
        {
            return await OrvaneDataService.Instance.TryLoadUserTexture(key, kind, texture, finish: finish).FirstOrDefaultAsync().ToTask();
        }
        catch (Exception error)
        {
            Log.Exception(error, $"ClothesPictures::Load - '{key}' stays uncoloured: {error.Message}");
            return null;
        }
    }
}
