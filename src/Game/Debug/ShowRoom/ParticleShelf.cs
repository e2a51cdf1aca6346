/*
 * Makes a button for each preset path under "Particles" and plays one at a time: the field effect
 * holds the emitter in the scene, and Play destroys it before making the next.
 */
namespace Orvane.Debugging;

/// <summary>A button for every preset there is.</summary>
public sealed class ParticleShelf : Component
{
    public SceneObject Buttons = null!;

    /// <summary>Where effects begin, and where those begin that fall.</summary>
    public SceneObject Table = null!, Sky = null!;

    Particles? effect;

    protected override void OnBegin()
    {
        foreach (string path in App.Assets.PathsIn<ParticlePreset>("Particles"))
        {
            Choices.AddButton(Buttons, Path.GetFileName(path), () => Play(path));
        }
        Play("Particles/confetti");
    }

    void Play(string path)
    {
        var preset = App.Assets.Load<ParticlePreset>(path)!;
        effect?.Object.Destroy();
        // A highest speed of -2 starts the effect at Sky; 0 or more starts it at Table.
        effect = new SceneObject("Effect", preset.Speed.Max < 0 ? Sky : Table).Add<Particles>();
        effect.Preset = preset;
        effect.Play();
    }
}
