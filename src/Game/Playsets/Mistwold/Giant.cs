/*
 * Plays one animation at a time, with isAnimating as the gate that taps and the boat event share.
 * PlayAnimation closes the gate and AnimationComplete opens it again. For a throw, PickUpRock has
 * to come before ThrowRock, which lets go of the rock and leaves its flight to FlyRock.
 */
namespace Orvane.Playset.Mistwold;

/// <summary>
/// Old Hummock, the hill that got up. A tap wakes one of his three acts, and
/// he makes way when the boat passes. His animations call what is public here.
/// </summary>
public sealed class Giant : TappableInteractable
{
    const string shuffle = "Shuffle", fart = "Fart", stretch = "Stretch", throwStone = "Throw";
    const float ThrowSeconds = 1.25f, resetTriggerTime = 1;

    /// <summary>
    /// Shuffle is left out, so a tap can't choose it; it answers the boat alone.
    /// </summary>
    static readonly string[] animations = [fart, stretch, throwStone];

    public Transform rock = null!, throwingHand = null!;

    /// <summary>How much higher the rock flies than straight on.</summary>
    public Curve rockHeight = Curve.Smooth((0, 0), (1, 0));
    public AudioSourceAsset audioAsset = null!;
    public Particles whiff = null!;

    Animator anim = null!;
    bool isAnimating;

    public override void OnAwake()
    {
        anim = Object.Get<Animator>()!;
        rock.Object.ActiveSelf = false;
    }

    public override void OnStart() => MistwoldEvent.Listen(MistwoldEvent.BoatEvent, () => PlayAnimation(shuffle));

    public override void OnTapped()
    {
        base.OnTapped();
        PlayAnimation(animations[App.Random.Next(animations.Length)]);
    }

    /// <summary>
    /// Until this is called, taps and passing boats start no animation, so each act has to end with
    /// it.
    /// </summary>
    public void AnimationComplete() => isAnimating = false;

    public void Whiff() => whiff.Play();

    public void PickUpRock()
    {
        // The rock takes its place from the hand, and zero position and turn then put it right at
        // the hand's origin.
        rock.Object.SetParent(throwingHand.Object, keepWorld: false);
        (rock.Position, rock.Turn) = (Vector3.Zero, Quaternion.Identity);
        rock.Object.ActiveSelf = true;
    }

    public void ThrowRock()
    {
        // Without a parent the rock no longer follows the hand while FlyRock moves it.
        rock.Object.SetParent(null);
        StartRoutine(FlyRock());
        PlayAudio("THROW");
    }

    public void PlayAudio(string id)
    {
        string? sound = id switch
        {
            "YAWN" => "yawn",
            "FART" => "fart",
            "GROAN" => "groan",
            "RUMBLE" => "rumble",
            "VANISH" => "vanish",
            "THROW" => "throw_rock",
            "CRASH" => "rock_impact",
            _ => null,
        };
        if (sound == null)
        {
            Log.Warning("[Giant] Attempting to play unknow audio (" + id + ")");
            return;
        }
        audioAsset.Play(sound);
    }

    void PlayAnimation(string id)
    {
        if (!isAnimating)
        {
            isAnimating = true;
            anim.SetTrigger(id);
            // A trigger the animator hasn't used by then is dropped, so it can't set off a stale
            // act later.
            CallLater(() => anim.ResetTrigger(id), resetTriggerTime);
        }
    }

    /// <summary>Over the viewer's head, turning on the way.</summary>
    IEnumerator FlyRock()
    {
        // The goal is fixed at the throw, 5 units above the camera, and doesn't follow it
        // afterwards.
        Vector3 start = rock.WorldPosition, end = Camera.Main!.Transform.WorldPosition + new Vector3(0, 5, 0);
        // Between -720 and 720 degrees, so up to two full turns either way: a random .75 gives
        // 360.
        float turns = (App.Random.NextSingle() * 2 - 1) * 720;
        yield return Utils.DoActionForDuration(ThrowSeconds, share =>
        {
            rock.WorldPosition = Vector3.Lerp(start, end, share) + new Vector3(0, rockHeight.Evaluate(share), 0);
            rock.Rotation = new Vector3(0, 0, turns * share);
        });
        PlayAudio("CRASH");
        rock.Object.ActiveSelf = false;
    }
}
