namespace Orvane.Audio;

public partial class AudioSourceAsset
{
    public enum AudioAssetType
    {
        OneShot = 0,

        /// <summary>Sounds until it is stopped.</summary>
        Loop = 1,

        /// <summary>One of the clips that are set, by chance.</summary>
        RandomShot = 2,

        /// <summary>Begins with the first clip, goes on with the second and ends with the third.</summary>
        Toggle = 3,
    }

    /// <summary>A sound that code asks for by name.</summary>
    public sealed class AudioAsset
    {
        /// <summary>The name, without regard to case.</summary>
        public string AudioDescription { get; set; } = "";
        public AudioAssetType AudioAssetType { get; set; }
        public AudioClip? AudioClip01 { get; set; }
        public AudioClip? AudioClip02 { get; set; }
        public AudioClip? AudioClip03 { get; set; }
        public float Volume { get; set; } = 1;
    }
}
