namespace Orvane.Painting;

/// <summary>A page as it is handed to the painting engine.</summary>
public sealed class PaintingSceneInputData
{
    /// <summary>Cut the page to its silhouette.</summary>
    public bool enableMask { get; set; }

    /// <summary>It is a piece of clothing.</summary>
    public bool isDressUp { get; set; }
    public string stickerID { get; set; } = "";

    /// <summary>The child's earlier painting; none is a white page.</summary>
    public Texture? userInputTexture { get; set; }
    public Texture? lineArtTexture { get; set; }

    /// <summary>The page in its own colours.</summary>
    public Texture? baseArtTexture { get; set; }

    /// <summary>A flat colour for each region; none for a page that was photographed.</summary>
    public Texture? fillMaskTexture { get; set; }
    public Texture? maskArtTexture { get; set; }

    /// <summary>The part of a piece of clothing that is coloured.</summary>
    public Area range { get; set; }

    /// <summary>Which copy of a piece of clothing; -1 for anything else.</summary>
    public int dressIndex { get; set; } = -1;

    /// <summary>Names the images of this painting: each copy of a piece of clothing has its own.</summary>
    public string ImageKey => isDressUp && dressIndex >= 0 ? DressupManifest.getManifestKeyByString(stickerID, dressIndex) : stickerID;
    public bool enableCameraOverride { get; set; }
    public Vector2 cameraReposition { get; set; }
    public float cameraZoom { get; set; }
}
