using System.Globalization;

namespace Engine;

/// <summary>Names of the 32 layers that cameras and physics queries choose from. Given once, before the first scene.</summary>
public static class Layers
{
    static readonly Dictionary<string, int> names = [];

    public static void Name(int layer, string name) => names[name] = layer;

    public static int? Find(string nameOrNumber) => names.TryGetValue(nameOrNumber, out int layer) ? layer
        : int.TryParse(nameOrNumber, NumberStyles.None, CultureInfo.InvariantCulture, out layer) && layer < 32 ? layer : null;
}
