using System.Text.Json;
using System.Text.Json.Serialization;

namespace Orvane.Playset.Glimmerholt;

/// <summary>A garden as it is stored, one entry for each planting place.</summary>
public sealed partial class VegetableCollection
{
    public List<VegetableInfo> vegetableInfos = [];

    /// <summary>Empty when the text can't be read: a garden that nobody can open any more is worse than a fresh one.</summary>
    public static VegetableCollection Parse(string text)
    {
        if (text == "")
        {
            return new();
        }
        try
        {
            var stored = JsonSerializer.Deserialize(text, GardenJson.Default.VegetableCollection);
            return stored is { vegetableInfos: { } infos } && !infos.Contains(null!)
                ? stored : throw new JsonException("there is no list of vegetables in it");
        }
        catch (JsonException error)
        {
            Log.Warning($"VegetableCollection::Parse - the stored garden can't be read and is planted anew: {error.Message}");
            return new();
        }
    }

    public string ToJson() => JsonSerializer.Serialize(this, GardenJson.Default.VegetableCollection);

    [JsonSourceGenerationOptions(IncludeFields = true)]
    [JsonSerializable(typeof(VegetableCollection))]
    sealed partial class GardenJson : JsonSerializerContext;
}
