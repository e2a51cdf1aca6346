/*
 * Fades an orb in and out along a fixed ring of states: Idle, Starting, Active, Stopping and back
 * to Idle. Show and Hide go through Enter, which admits each from one state only; the fade
 * routines move the state on when they finish. Init has to run first, as it finds the sprite and
 * the particle systems that both fades use.
 */
namespace Orvane.Playset.QuellinCastle;

/// <summary>A glowing lemon drop that comes out of nothing and goes back there. Others move it.</summary>
public sealed class MagicOrb : Component
{
    public enum State { Idle, Starting, Active, Stopping }

    const string showAudioID = "show", hideAudioID = "hide";

    public float fadeInDuration = 1.5f, fadeOutDuration = 1.5f;

    /// <summary>Its hum, as loud as the drop is bright.</summary>
    public AudioSource loopAudio = null!;
    public AudioSourceAsset oneShotAudio = null!;

    Color centreTargetColor, particleSystemColor;
    SpriteRenderer centreSprite = null!;
    Particles[] particleSystems = [];

    public State state { get; private set; }
    public bool IsIdle => state == State.Idle;

    public void Init()
    {
        state = State.Idle;
        // There must be at least one, with at least one colour, for the first lends the sprite its
        // colour when dim.
        particleSystems = [.. Object.GetAllBelow<Particles>(inactive: true)];
        centreSprite = Object.GetBelow<SpriteRenderer>(inactive: true)!;
        (particleSystemColor, centreTargetColor) = (particleSystems[0].Colors[0], centreSprite.Color);
        centreSprite.Enabled = false;
    }

    public void Show()
    {
        if (Enter(State.Starting, from: State.Idle, nameof(Show)))
        {
            StartRoutine(FadeIn());
        }
    }

    public void Hide()
    {
        if (Enter(State.Stopping, from: State.Active, nameof(Hide)))
        {
            StartRoutine(FadeOut());
        }
    }

    /// <summary>
    /// A call at the wrong time is logged and dropped, not queued: Hide during the fade-in has no
    /// effect, and the orb goes on to Active.
    /// </summary>
    bool Enter(State next, State from, string call)
    {
        if (state != from)
        {
            Log.Error($"Called {call} in invalid state {state}", Object);
            return false;
        }
        state = next;
        return true;
    }

    IEnumerator FadeIn()
    {
        loopAudio.Volume = 0;
        loopAudio.Play();
        oneShotAudio.Play(showAudioID);
        centreSprite.Enabled = true;
        Array.ForEach(particleSystems, sparks => sparks.Play(children: false));
        yield return Utils.DoActionForDuration(fadeInDuration, SetBrightness);
        state = State.Active;
    }

    IEnumerator FadeOut()
    {
        oneShotAudio.Play(hideAudioID);
        Array.ForEach(particleSystems, sparks => sparks.Stop());
        yield return Utils.DoActionForDuration(fadeOutDuration, progress => SetBrightness(1 - progress));
        loopAudio.Stop();
        centreSprite.Enabled = false;
        // Idle waits for the last spark to die, so that a new Show cannot start among the old
        // ones.
        yield return Wait.While(() => Array.Exists(particleSystems, sparks => sparks.HasParticles));
        state = State.Idle;
    }

    void SetBrightness(float share)
    {
        // At .5 the sprite is half way between the particles' colour and its own, with an alpha of
        // .5.
        centreSprite.Color = Color.Lerp(particleSystemColor, centreTargetColor, share) with { A = share };
        loopAudio.Volume = share;
    }
}
