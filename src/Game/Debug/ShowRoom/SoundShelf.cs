/*
 * Groups the clips below "Audio" by folder and gives each folder an entry in Folders. Choosing one
 * runs Show, which replaces the buttons with those of its clips, and a button runs Play. All clips
 * share the one Source, so its loop, group and clip are set anew each time.
 */
namespace Orvane.Debugging;

/// <summary>A button for every clip there is, by folder.</summary>
public sealed class SoundShelf : Component
{
    /// <summary>Longer ones are music.</summary>
    const float LongestEffect = 12;

    public SceneObject Folders = null!, Buttons = null!;
    public AudioSource Source = null!;
    public Text Playing = null!;

    public void Stop()
    {
        Source.Stop();
        Playing.Value = "";
    }

    protected override void OnBegin()
    {
        // "Audio/VO/hello" falls under "VO". True sorts above false, so "System" comes first, and
        // the others keep their order because the sort is stable.
        foreach (var folder in App.Assets.PathsIn<AudioClip>("Audio").GroupBy(path => path.Split('/')[1]).OrderByDescending(f => f.Key == "System"))
        {
            Choices.Add(Folders, folder.Key, () => Show(folder));
        }
        Folders.GetBelow<Toggle>()?.IsOn = true;
    }

    void Show(IGrouping<string, string> folder)
    {
        foreach (var button in Buttons.Children)
        {
            button.Destroy();
        }
        foreach (string path in folder)
        {
            Choices.AddButton(Buttons, Path.GetFileName(path), () => Play(App.Assets.Load<AudioClip>(path)!, isSpoken: folder.Key == "VO"));
        }
        Buttons.Rect.AnchoredPosition = default;
    }

    void Play(AudioClip clip, bool isSpoken)
    {
        Source.Loop = clip.Length > LongestEffect;
        // Speech goes to "VO" whatever its length, though over 12 seconds it loops too. Of the
        // rest, a clip of exactly 12 seconds still counts as an effect.
        Source.Group = GetService<IAudioManagementService>()!.GetMixerGroup(isSpoken ? "VO" : Source.Loop ? "BackgroundMusic" : "SFX");
        Source.Clip = clip;
        Source.Play();
        Playing.Value = $"{clip.Name}, {clip.Length:0.00} s";
    }
}
