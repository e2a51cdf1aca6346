namespace Orvane.Painting;

/// <summary>The patterns or stamps of a tool.</summary>
public sealed class PatternTextureData
{
    const string Folder = "Content/Orvane/Textures/Painting/";

    List<PatternTextureValues>? patternTextures;

    /// <summary>Offered last first.</summary>
    public bool invertList { get; set; }
    public List<PatternTextureValues> textureValues { get; set; } = [];

    /// <summary>The bundle that holds the pictures; empty when they are built in.</summary>
    public string assetBundleId { get; set; } = "";
    public string AssetBundleId => assetBundleId;

    public bool IsAvailable => assetBundleId == "" || GetService<IAssetManager>()?.IsAssetBundleAvailable(assetBundleId) == true;

    public List<PatternTextureValues> GetPatternTextures() => patternTextures ??= invertList ? [.. Enumerable.Reverse(textureValues)] : textureValues;

    /// <param name="path">One of an entry's two.</param>
    public Texture? Load(string path) => path == "" ? null
        : assetBundleId == "" ? App.Current.Assets.Load<Texture>(Folder + path)
        : GetService<IAssetManager>()?.GetAsset<Texture>(assetBundleId, Folder + path, cacheRequired: false);

    public sealed class PatternTextureValues
    {
        public string texturePath { get; set; } = "";
        public string thumbnailPath { get; set; } = "";

        /// <summary>How often the pattern repeats across the page.</summary>
        public float tiling { get; set; } = 1;
        public bool stampRotateRandom { get; set; }
    }
}
