namespace Orvane.Audio;

/// <summary>What the events of an animation call: effects, other animations and sounds, each by its name.</summary>
public sealed class AnimatorEventCallback : Component
{
    public Particles[] particles = [];
    public Animator[] animators = [];
    public AudioSourceAsset? sfx;

    public void PlayParticle(string particleName)
    {
        foreach (var effect in particles.Where(p => p.Object.Name == particleName))
        {
            effect.Play();
        }
    }

    public void PlayAnimation(string animationName)
    {
        foreach (var animator in animators.Where(a => a.Object.Name == animationName))
        {
            Log.Detail($"Playing animation {animationName} {animator.Object.Name}");
            animator.Play("Default");
        }
    }

    public void PlaySFX(string sfxName) => sfx?.Play(sfxName);

    /// <summary>Everything stands as before the first event.</summary>
    public void Reset()
    {
        foreach (var effect in particles)
        {
            effect.Stop(clear: true);
        }
        foreach (var animator in animators)
        {
            animator.Rebind();
        }
    }
}
