namespace Orvane.Audio;

/// <summary>Spoken lines by the term that names them: "AudioVO/intro_welcome" is the clip "Audio/VO/en/intro_welcome".</summary>
static class VoiceLines
{
    /// <summary>The only language that has been recorded.</summary>
    const string Language = "en";

    public static AudioClip? Find(string term) => App.Current.Assets.Load<AudioClip>($"Audio/VO/{Language}/{term[(term.IndexOf('/') + 1)..]}");
}
