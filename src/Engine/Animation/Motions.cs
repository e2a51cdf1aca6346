/*
 * Keeps a list of motions and moves them on by the seconds that Step is given. Start lists a
 * motion and marks it as running, and Kill ends those of one target through their own Kill.
 * IsRunning decides who takes part: Step passes over a motion that has it off and sweeps it out
 * when the round is done, while Release takes one out at once.
 */
namespace Engine;

/// <summary>Runs all motions.</summary>
public sealed class Motions
{
    readonly List<Motion> running = [];

    public void Start(Motion motion)
    {
        motion.IsRunning = true;
        if (!running.Contains(motion))
        {
            running.Add(motion);
        }
    }

    /// <summary>Ends all motions of a target: of an object those of its place and components too.</summary>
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

    /// <summary>A sequence takes the motion over.</summary>
    internal void Release(Motion motion)
    {
        motion.IsRunning = false;
        running.Remove(motion);
    }

    internal void Step(float seconds)
    {
        // The count is taken once, so a motion that is started during this round stands behind it
        // and first moves in the next.
        for (int i = 0, count = running.Count; i < count; i++)
        {
            var motion = running[i];
            // A target that is neither part of an object nor a component has no owner here, so its
            // motion is not ended by this check.
            if (OwnerOf(motion.Target) is { IsAlive: false } || motion.Target is Component { IsAlive: false })
            {
                motion.IsRunning = false;
            }
            if (!motion.IsRunning || motion.IsPaused)
            {
                continue;
            }
            try
            {
                motion.Step(seconds);
            }
            catch (Exception error)
            {
                motion.IsRunning = false;
                Log.Exception(error, $"Motions::Step - a motion of '{OwnerOf(motion.Target)?.FullPath ?? motion.Target}' failed");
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
