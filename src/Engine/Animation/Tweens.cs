/*
 * Drives the program's tweens: App.Step calls Step once, after the routines and before the late
 * tick. New, resumed and restarted tweens come in through Start, and leave through Release or the
 * sweep that closes Step. Ending a tween only clears IsRunning, so an ended one can stay listed
 * until then.
 */
namespace Engine;

/// <summary>Runs all tweens.</summary>
public sealed class Tweens
{
    readonly List<Tween> running = [];

    public void Start(Tween tween)
    {
        // Set even for a listed tween: one that restarts itself in its Then call was just ended,
        // and this keeps it from the sweep.
        tween.IsRunning = true;
        if (!running.Contains(tween))
        {
            running.Add(tween);
        }
    }

    /// <summary>Ends all tweens of a target: of an object those of its place and components too.</summary>
    /// <returns>Whether there was any.</returns>
    public bool Kill(object target, bool complete = false)
    {
        bool any = false;
        for (int i = 0; i < running.Count; i++)
        {
            if (running[i].IsRunning && (running[i].Target == target || target is SceneObject && OwnerOf(running[i].Target) == target))
            {
                running[i].Kill(complete);
                any = true;
            }
        }
        return any;
    }

    /// <summary>A sequence takes the tween over.</summary>
    internal void Release(Tween tween)
    {
        // The sequence moves its parts with Goto, which does not ask for IsRunning.
        tween.IsRunning = false;
        running.Remove(tween);
    }

    /// <param name="onlyOutliving">The scenes hold still.</param>
    internal void Step(float seconds, bool onlyOutliving = false)
    {
        for (int i = 0, count = running.Count; i < count; i++)
        {
            var tween = running[i];
            if (OwnerOf(tween.Target) is { IsAlive: false } || tween.Target is Component { IsAlive: false })
            {
                tween.IsRunning = false;
            }
            // While the scenes hold still, tweens without an owner wait too, as null does not
            // match the pattern. Paused ones keep their place in the list.
            if (!tween.IsRunning || tween.IsPaused || onlyOutliving && OwnerOf(tween.Target) is not { OutlivesScenes: true })
            {
                continue;
            }
            try
            {
                tween.Step(seconds);
            }
            catch (Exception error)
            {
                tween.IsRunning = false;
                Log.Exception(error, $"Tweens::Step - a tween of '{OwnerOf(tween.Target)?.FullPath ?? tween.Target}' failed");
            }
        }
        running.RemoveAll(static m => !m.IsRunning);
    }

    static SceneObject? OwnerOf(object? target) => target switch
    {
        SceneObject owner => owner,
        Transform place => place.Object,
        Component component => component.Object,
        _ => null,
    };
}
