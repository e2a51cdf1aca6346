/*
 * Answers each press with a sound, particles and a routine that squeezes the object's height along
 * a curve.
 */
namespace Orvane.Playset.Kavuro;

/// <summary>An old friendly skull that squeaks and gives way under a finger.</summary>
public sealed class CemetaryLargeSkull : Component, IInteractable
{
    public TappableInteractable trigger = null!;
    public Particles tapParticles = null!;
    public float wobbleScale = .99f;
    public float wobbleDuration = .5f;
    public Curve wobbleAnimation = null!;

    AudioSource audioSource = null!;
    Routine? wobble;

    public void OnAwake() => audioSource = Object.Get<AudioSource>()!;
    public void OnStart() => trigger.Pressed.AddListener(OnTap);

    void OnTap(SceneObject touched, RayHit hit)
    {
        audioSource.PlayOneShot(audioSource.Clip!);
        tapParticles.Play();
        // The new wobble replaces the running one, so that two routines don't set the scale in
        // turns.
        StopRoutine(wobble);
        // A curve value of 0 gives height 1, and a value of 1 gives wobbleScale, .99 by default.
        // The last value stays, so the curve should end at 0 for the skull to regain its height.
        wobble = StartRoutine(Utils.DoActionForDuration(wobbleDuration,
            phase => Transform.Scale = new Vector3(1, 1 + (wobbleScale - 1) * Math.Clamp(wobbleAnimation.Evaluate(phase), 0, 1), 1)));
    }
}
