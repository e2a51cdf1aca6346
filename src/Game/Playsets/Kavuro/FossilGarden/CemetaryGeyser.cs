/*
 * Shapes a held note as a small state machine. OnDrag records the finger and asks for a new
 * attack; on each tick FollowTouch looks whether the note has to be released, ShapeNote moves the
 * volume on, and OnTick hands that volume to the audio source and, smoothed, to the shader's
 * squash. The methods work together through touchIDs, audioState and volume, so their order within
 * the tick matters.
 */
namespace Orvane.Playset.Kavuro;

/// <summary>Sings and spouts for as long as a finger holds it; its vent is pressed down while it is loud.</summary>
public sealed class CemetaryGeyser : Component, IInteractable
{
    public enum AudioState
    {
        Idle,
        BeginAttack,
        Attack,
        Decay,
        Sustain,
        Release,
    }

    /// <summary>Loudness a second that a note loses to make room for the next one.</summary>
    const float reAttackFadeSpeed = 10;
    const float squashSpeed = 15;

    public TappableInteractable trigger = null!;
    public Particles tapParticles = null!;
    public Renderer gyserRenderer = null!;
    public float squashOriginY;
    public float squashAmount = .1f;
    public SampleSettings sampleSettings = null!;

    /// <summary>The fingers that hold it.</summary>
    readonly List<int> touchIDs = [];
    AudioSource audioSource = null!;
    AudioState audioState;
    float volume;
    /// <summary>
    /// Last scale sent to the shader; 1 is not pressed down at all.
    /// </summary>
    float currentSquash = 1;

    public void OnAwake() => audioSource = Object.Get<AudioSource>()!;

    protected override void OnBegin()
    {
        gyserRenderer.Overrides.Set("_SquashOriginY", squashOriginY);
        trigger.Drag.AddListener(OnDrag);
    }

    protected override void OnTick()
    {
        FollowTouch();
        ShapeNote(App.Clock.Delta);
        audioSource.Volume = volume;
        float target = 1 - volume * squashAmount;
        // Within this distance the vent counts as settled and the shader is left alone. At full
        // volume and a squashAmount of .1 the target is .9.
        if (MathF.Abs(target - currentSquash) > 1e-4f)
        {
            // Covers a share of the remaining way. The clamp makes a frame of 1/15 second or
            // longer land on the target instead of passing it.
            currentSquash += (target - currentSquash) * Math.Clamp(squashSpeed * App.Clock.Delta, 0, 1);
            gyserRenderer.Overrides.Set("_SquashScale", currentSquash);
        }
    }

    void OnDrag(TouchInfo touch)
    {
        touchIDs.Add(touch.index);
        tapParticles.Stop();
        tapParticles.Play();
        audioState = AudioState.BeginAttack;
    }

    void FollowTouch()
    {
        // Looked at before the list is pruned, so a lifted finger releases the note one tick
        // later, and a touch that is already over still gets one step of ShapeNote. Idle is left
        // out, or a silent geyser would be released again and again.
        if (touchIDs.Count == 0 && audioState != AudioState.Idle)
        {
            audioState = AudioState.Release;
        }
        // A finger that can no longer be found counts as lifted, just like one whose touch has
        // ended.
        touchIDs.RemoveAll(static id => !TouchHelpers.TryGetTouch(out var touch, id) || touch.phase is TouchPhase.Released or TouchPhase.Ended);
    }

    void ShapeNote(float seconds)
    {
        // Sustain has no case: the volume stays where Decay left it until a new drag or the last
        // lifted finger changes the state.
        switch (audioState)
        {
            // Reached on the tick after Release has run out; the condition avoids stopping again
            // what is already still.
            case AudioState.Idle when audioSource.IsPlaying || tapParticles.IsPlaying:
                audioSource.Stop();
                tapParticles.Stop();
                break;
            case AudioState.BeginAttack:
                // A note that still sounds is faded before it is stopped, which spares a sudden
                // cut: from a volume of .7 this takes .07 seconds. From silence the step is over
                // in one tick.
                volume -= reAttackFadeSpeed * seconds;
                if (volume <= 0)
                {
                    audioSource.Stop();
                    (volume, audioState) = (1, AudioState.Attack);
                }
                break;
            case AudioState.Attack:
                if (!audioSource.IsPlaying)
                {
                    audioSource.Play();
                }
                volume += seconds / sampleSettings.attack;
                if (volume >= 1)
                {
                    (volume, audioState) = (1, AudioState.Decay);
                }
                break;
            case AudioState.Decay:
                volume -= seconds / (sampleSettings.decay * (1 - sampleSettings.decay));
                if (volume <= sampleSettings.sustain)
                {
                    (volume, audioState) = (sampleSettings.sustain, AudioState.Sustain);
                }
                break;
            case AudioState.Release:
                volume -= seconds / (sampleSettings.release * sampleSettings.release);
                if (volume <= 0)
                {
                    (volume, audioState) = (0, AudioState.Idle);
                }
                break;
        }
    }
}
