namespace Orvane.Data;

/// <summary>What both kinds of playset records share.</summary>
public abstract class PlaysetRecord
{
    public string playsetID = "";
    public string playsetTemplate = "";
    public string baseTemplate = "";

    /// <summary>The asset that lists further templates of the scene.</summary>
    public string interactableTemplates = "";
    public string playsetUIImage = "";
    public string musicChannel = "";

    /// <summary>Built into the program.</summary>
    public bool isFree;
    public bool isLocked;

    /// <summary>Pages to be opened by colouring until the playset opens; below 0 it never does.</summary>
    public int coloringPagesForUnlock = -1;
    public bool isNew;
    public bool HasAddonScene;
    public bool HasTutorial;
    public float StickerScale = 1;

    /// <summary>The folder of a built-in playset's templates.</summary>
    public string EmbeddedPath = "Core/";

    public bool IsAssetBundle => !isFree;

    public string AssetBundleName
    {
        get
        {
            if (playsetID != "")
            {
                return OrvaneAssetBundles.PlaysetBundleNameParser(playsetID);
            }
            Log.Warning("StickerData::AssetBundleName - Unknown! Please check Playset configuration");
            return "";
        }
    }

    public string GetMusicFilePath() => $"Audio/Music/mus_{musicChannel}.ogg";
    public string GetMusicAssetPath() => $"Audio/Persistent/{musicChannel}.data";
}
