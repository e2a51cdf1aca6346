namespace ContentTool;

/// <summary>Where the program looks for what belongs to the sticker or page "A.B.C".</summary>
static class StickerFiles
{
    /// <summary>Built-in files lie below "Core", those of a bundle below its own root.</summary>
    public static string Texture(Source source, string kind) => $"{Root(source)}/IPs/{Below(source.Name, "Textures", "tex")}_{kind}.png";

    /// <param name="suffix">Of a dressed body: what it wears.</param>
    public static string Mesh(Source source, string suffix = "") =>
        $"{Root(source)}/IPs/{Below(source.Name, "Models", "mdl")}{(suffix == "" ? "" : "_" + suffix)}.mesh";

    public static string Voice(Source source) => $"{Root(source)}/IPs/{Below(source.Name, "Vo", "vo")}.ogg";

    /// <summary>Small pictures that are there also when the bundle is not.</summary>
    public static string Thumbnail(Source source, string kind) => $"Thumbnails/{Below(source.Name, "Textures", "tex")}_{kind}.png";

    static string Root(Source source) => source.Bundle == null ? "Core" : "Content/Orvane";

    static string Below(string name, string folder, string prefix)
    {
        int cut = name.LastIndexOf('/') + 1;
        return $"{name[..cut]}{folder}/{prefix}_{name[cut..]}";
    }
}
