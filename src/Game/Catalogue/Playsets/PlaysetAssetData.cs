namespace Orvane.Data;

/// <summary>A playset of the catalogue.</summary>
public sealed class PlaysetAssetData : PlaysetRecord, IChecked
{
    /// <summary>Whose stickers the side bar shows first.</summary>
    public string ipHighlightId = "";

    /// <summary>A scene of its own; empty: the one that all playsets of the catalogue can share.</summary>
    public string sceneName = "";

    /// <summary>Place in the play menu.</summary>
    public int menuOrder;

    /// <summary>Of some there are only pages and a theatre so far: no menu shows them.</summary>
    public bool IsBuilt => playsetTemplate != "";

    public IEnumerable<string?> Problems(Assets content) =>
    [
        .. new[] { playsetTemplate, baseTemplate, interactableTemplates }
            .Where(path => path != "" && !new[] { "", EmbeddedPath, "Content/Orvane/" }.Any(folder => content.Exists<string>(folder + path)))
            .Select(path => $"there is no '{path}'"),
        content.Missing<Texture>(playsetUIImage),
        content.MissingMusic(musicChannel),
        content.MissingScene(sceneName),
        content.MissingFilter(ipHighlightId),
    ];

    public void UpdateWithUserData(PlaysetData user)
    {
        playsetID = user.playsetID;
        playsetTemplate = user.playsetTemplate;
        baseTemplate = user.baseTemplate;
        interactableTemplates = user.interactableTemplates;
        playsetUIImage = user.playsetUIImage;
        musicChannel = user.musicChannel;
        isFree = user.isFree;
        isLocked = user.isLocked;
        coloringPagesForUnlock = user.coloringPagesForUnlock;
        isNew = user.isNew;
        HasAddonScene = user.HasAddonScene;
        HasTutorial = user.HasTutorial;
        StickerScale = user.StickerScale;
        EmbeddedPath = user.EmbeddedPath;
    }
}
