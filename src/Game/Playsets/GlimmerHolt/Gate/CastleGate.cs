/*
 * Removes the gate at once if the settings say it was opened before; otherwise it waits for taps
 * on key and door. The key starts two routines side by side: UnlockSounds plays the sounds and
 * destroys the gate, while GatesOpened stores the opening and moves the tutorial on.
 */
namespace Orvane.Playset.Glimmerholt;

/// <summary>Shuts the castle until the child has found the key. From then on it is never seen again.</summary>
public sealed class CastleGate : Component
{
    const float SecondsUntilKept = 9;

    public Animator animator = null!;
    public TappableInteractable keyInteractable = null!, doorInteractable = null!;

    /// <summary>The key flies to the lock; the lock falls; the wall sinks.</summary>
    public float wait1, wait2, wait3;

    bool gateClosed = true, keyTapped;
    string sparkle = "";

    protected override void OnBegin()
    {
        if (App.Settings.GetInt(SettingsStoreKeys.PlaysetGlimmerholtGatesOpened, 0) == 1)
        {
            Object.Destroy();
            return;
        }
        sparkle = Object.Sounds?.Play("sparkle") ?? "";
        keyInteractable.Tapped.AddListener(OpenGate);
        doorInteractable.Tapped.AddListener(KnockDoor);
    }

    void OpenGate()
    {
        // Further taps while the gate is opening would start the sounds over again.
        if (keyTapped)
        {
            return;
        }
        keyTapped = true;
        StartRoutine(UnlockSounds());
        if (gateClosed)
        {
            animator.Play("Open");
            gateClosed = false;
            (App.Scenes.Find<PlaysetController>() as Component ?? this).StartRoutine(GatesOpened(App));      // the gate is gone by then
        }
    }

    void KnockDoor()
    {
        // Once the key is tapped the door no longer answers, so Knock can't break into the Open
        // animation.
        if (gateClosed)
        {
            animator.Play("Knock");
            Object.Sounds?.Play("knock");
        }
    }

    /// <summary>
    /// Static and handed the app, so it needs nothing of the gate. Until the wait is over, nothing
    /// is stored.
    /// </summary>
    static IEnumerator GatesOpened(App app)
    {
        yield return Wait.Seconds(SecondsUntilKept);
        app.Settings.Set(SettingsStoreKeys.PlaysetGlimmerholtGatesOpened, 1);
        Tutorial.Instance.NextStep();
    }

    IEnumerator UnlockSounds()
    {
        Object.Sounds?.Stop(sparkle);
        Object.Sounds?.Play("activate-key");
        yield return Wait.Seconds(wait1);
        Object.Sounds?.Play("lock-open");
        yield return Wait.Seconds(wait2);
        Object.Sounds?.Play("door-open");
        Object.Sounds?.Play("wall-vanish");
        Object.Sounds?.Play("fanfare");
        // The gate goes wait1 + wait2 + wait3 seconds after the tap.
        yield return Wait.Seconds(wait3);
        Object.Destroy();
    }
}
