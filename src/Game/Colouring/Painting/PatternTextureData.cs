namespace Orvane.Painting;

/// <summary>The patterns or stamps of a tool.</summary>
public sealed class PatternTextureData
{
    List<PatternTextureValues>? patternTextures;

    /// <summary>Offered last first.</summary>
    public bool invertList { get; set; }
    public List<PatternTextureValues> textureValues { get; set; } = [];

    /// <summary>The bundle that holds the pictures.</summary>
    public string assetBundleId { get; set; } = "";
    public string AssetBundleId => assetBundleId;

    public List<PatternTextureValues> GetPatternTextures() => patternTextures ??= invertList ? [.. Enumerable.Reverse(textureValues)] : textureValues;

    /// <summary>Paths lie below "Content/Orvane/Textures/Painting/".</summary>
    public sealed class PatternTextureValues
    {
        public string texturePath { get; set; } = "";
        public string thumbnailPath { get; set; } = "";

        /// <summary>How often the pattern repeats across the page.</summary>
        public float tiling { get; set; } = 1;
        public bool stampRotateRandom { get; set; }
    }
}
