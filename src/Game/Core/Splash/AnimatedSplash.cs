namespace Wrenfield.Core;

/// <summary>The maker's mark as a little play with its jingle.</summary>
public sealed class AnimatedSplash : Component
{
    const string playTrigger = "Play";

    /// <summary>What is left when the play has faded.</summary>
    public Color backgroundColor = Color.Parse("#B7E9F1");
    public Animator animator = null!;

    /// <summary>Lies over everything, and is off until the fade.</summary>
    public Image fadeOutRenderer = null!;
    public AudioClip audioClip = null!;
    public AudioSource audioSource = null!;

    public void Play()
    {
        animator.SetTrigger(playTrigger);
        audioSource.PlayOneShot(audioClip);
    }

    public void StopAndFadeOut(float fadeOutDuration)
    {
        animator.Enabled = false;
        StartRoutine(FadeOut(fadeOutDuration));
    }

    IEnumerator FadeOut(float duration)
    {
        float volume = audioSource.Volume;
        fadeOutRenderer.Object.ActiveSelf = true;
        for (float elapsed = 0; elapsed < duration; elapsed += App.Clock.Delta)
        {
            audioSource.Volume = volume * (1 - elapsed / duration);
            fadeOutRenderer.Color = backgroundColor.WithAlpha(elapsed / duration);
            yield return null;
        }
        audioSource.Stop();
        fadeOutRenderer.Color = backgroundColor;
    }
}
