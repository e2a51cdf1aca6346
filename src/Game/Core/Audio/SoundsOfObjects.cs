namespace Orvane.Audio;

public static class SoundsOfObjects
{
    extension(SceneObject thing)
    {
        /// <summary>The sound player on it. Whatever else is on the object sounds through that; without one it is silent.</summary>
        public AudioSourceAsset? Sounds => thing.Get<AudioSourceAsset>();
    }
}
