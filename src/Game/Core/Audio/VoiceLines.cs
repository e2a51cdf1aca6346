namespace Orvane.Audio;

/// <summary>Spoken lines by their term, whose translation names the recording: "en/intro_welcome" is the clip "Audio/VO/en/intro_welcome".</summary>
static class VoiceLines
{
    public static AudioClip? Find(string term) =>
        Localisation.Instance.GetLocalization(term) is { } clip ? App.Current.Assets.Load<AudioClip>($"Audio/VO/{clip}") : null;
}
