namespace Orvane.Data;

/// <summary>For the build's check of content: the words for a name that leads nowhere, else null. An empty name asks for nothing.</summary>
public static class CatalogueNames
{
    const string Manifests = "Data/Catalogue/Manifests/";

    public static string? MissingSticker(this Assets content, string id) =>
        Missing("sticker", id,
            content.Load<StickerManifestSO>(Manifests + "StickerManifestData")?.stickersSaveList.Select(sticker => sticker.StickerID));

    public static string? MissingPlayset(this Assets content, string id) =>
        Missing("playset", id, content.Load<PlaysetManifestSO>(Manifests + "PlaysetManifestData")?.playsets
            .OfType<PlaysetAssetData>().Select(playset => playset.playsetID));      // one whose record has an error is null

    public static string? MissingScene(this Assets content, string name) =>
        name == "" || content.Exists<SceneText>("Scenes/" + name) ? null : $"there is no scene '{name}'";

    public static string? MissingMusic(this Assets content, string channel) =>
        channel == "" || content.Exists<AudioList>("Audio/Persistent/" + channel) ? null : $"there is no music channel '{channel}'";

    /// <summary>The sticker bar's filters of franchises.</summary>
    public static string? MissingFilter(this Assets content, string filter) =>
        Missing("franchise", filter,
            content.Load<ColoringPageSO>("Data/Catalogue/ColoringPages/ColoringPages")?.ColoringPages.Select(page => page.PlaysetCharacterFilter));

    static string? Missing(string what, string name, IEnumerable<string>? known) =>
        name == "" || known?.Contains(name) == true ? null : $"there is no {what} '{name}' in the catalogue";
}
