/*
 * Plays an animation as a state machine. OnCreate resolves each track to an AnimatedPart and each
 * event to a delegate, then Rebind enters the first state. From then on OnTick takes a due
 * transition, advances the time, shows the pose and calls the events passed in that step. Play and
 * Change both switch states through Enter, which keeps the present pose as the start of a fade.
 * Animation has to be set before OnCreate, since Show looks up its curves in the plans made there.
 */
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>
/// Moves its object and what lies below as an <see cref="Animation"/> says. Switched off it stands still where it is.
/// A state that has run out costs nothing.
/// </summary>
public sealed class Animator : Component, IChecked
{
    readonly HashSet<string> triggers = [], switches = [];
    readonly Dictionary<string, float> numbers = [];
    /// <summary>
    /// Shares its index with from and with the Curves of each plan.
    /// </summary>
    AnimatedPart[] parts = [];
    float[] from = [];
    Dictionary<AnimationState, (Curve?[] Curves, Action[] Events)> plans = [];
    AnimationState? state;
    float time, blended, blendSeconds;
    bool isSettled;

    public Animation? Animation { get; set; }
    public float Speed { get; set; } = 1;

    public string StateName => state?.Name ?? "";

    /// <summary>Seconds of the current state.</summary>
    public float StateLength => state?.Seconds ?? 0;

    /// <summary>Share of the state that has run; a loop counts on.</summary>
    public float StateTime => StateLength > 0 ? time / StateLength : 1;

    /// <summary>The last state still fades into this one.</summary>
    public bool IsInTransition => blended < blendSeconds;

    public void SetTrigger(string name)
    {
        // Kept until a transition uses it up or it is reset, even if no transition names it.
        triggers.Add(name);
        Complain(MissingTrigger(name));
    }

    public void ResetTrigger(string name) => triggers.Remove(name);

    public void SetBool(string name, bool on)
    {
        Complain(MissingSwitch(name));
        if (on)
        {
            switches.Add(name);
        }
        else
        {
            switches.Remove(name);
        }
    }

    public void SetFloat(string name, float value) => numbers[name] = value;
    public float GetFloat(string name) => numbers.GetValueOrDefault(name);

    /// <summary>Goes to a state at once, or to a share of it.</summary>
    public void Play(string name, float at = 0)
    {
        if (Find(name) is { } next)
        {
            Enter(next, 0);
            // Half of a state of 2 seconds is 1 second. Show then puts up the pose without waiting
            // for a tick.
            time = at * next.Seconds;
            Show();
        }
        else
        {
            Complain(MissingState(name));
        }
    }

    /// <summary>Back to where it began, as if nothing had been.</summary>
    public void Rebind()
    {
        triggers.Clear();
        switches.Clear();
        if (Animation is { States: [var first, ..] })
        {
            Play(first.Name);
        }
    }

    /// <returns>What is wrong with a name that <see cref="SetTrigger"/> would get, else null.</returns>
    public string? MissingTrigger(string name) =>
        Animation?.Transitions.Exists(t => t.On == name) == false ? $"the animation has no transition On='{name}'" : null;

    /// <returns>The same for <see cref="Play"/>.</returns>
    public string? MissingState(string name) => Animation != null && Find(name) == null ? $"the animation has no state '{name}'" : null;

    public IEnumerable<string?> Problems(Assets content)
    {
        if (Animation == null)
        {
            return [];
        }
        string name = content.PathOf(Animation) ?? "the animation";
        return Animation.States.SelectMany(s => s.Tracks).Select(track => track.Of).Distinct().Where(part => part != "" && Object.Find(part) == null)
            .Select(part => $"'{name}' moves '{part}', which '{Object.Name}' doesn't have")
            .Concat(Animation.States.SelectMany(s => s.Events).Where(e => Bind(e) == null)
                .Select(e => $"'{name}' calls '{e.Call}', which no component beside the animator has"));
    }

    protected internal override void OnCreate()
    {
        if (Animation == null)
        {
            return;
        }
        var known = new Dictionary<(string, AnimatedValue), AnimatedPart>();
        var turns = new Dictionary<SceneObject, Vector3>();
        foreach (var track in Animation.States.SelectMany(s => s.Tracks))
        {
            var target = track.Of == "" ? Object : Object.Find(track.Of) ?? throw new InvalidOperationException($"there is no '{track.Of}' to move");
            // States that move the same value under the same path share one part; a later
            // duplicate is dropped.
            known.TryAdd((track.Of, track.Value), new AnimatedPart(target, track.Value, turns));
        }
        parts = [.. known.Values];
        from = new float[parts.Length];
        // The keys come in the same order as the values copied to parts. A state without a track
        // for a part gets a null curve there, and Show then uses the rest value.
        plans = Animation.States.ToDictionary(s => s, s =>
            (known.Keys.Select(key => s.Tracks.Find(t => (t.Of, t.Value) == key)?.Curve).ToArray(),
                s.Events.ConvertAll(e => Bind(e)
                    ?? throw new InvalidOperationException($"no component beside the animator has a method '{e.Call}'")).ToArray()));
        Rebind();
    }

    protected internal override void OnTick()
    {
        if (state == null)
        {
            return;
        }
        if (triggers.Count + switches.Count + Animation!.Transitions.Count > 0)
        {
            Change();
        }
        if (isSettled)
        {
            return;
        }
        float before = time;
        // Speed scales the time of the state but not the fade below.
        time += Clock.StepSeconds * Speed;
        blended += Clock.StepSeconds;
        Show();
        CallEvents(before, time);
        // Tests the time before the step, because an event due exactly at the end is called only
        // by the step that starts there. With a length of 1 and steps of .25, the step from .75 to
        // 1 leaves it out and the one from 1 to 1.25 calls it.
        isSettled = !state.Loops && before >= state.Seconds && !IsInTransition;
    }

    /// <summary>
    /// The first due transition in the list wins, and one at most is taken per call. One whose
    /// target isn't found is passed over and uses up no trigger.
    /// </summary>
    void Change()
    {
        foreach (var transition in Animation!.Transitions)
        {
            if ((transition.From == "" || transition.From == state!.Name) && IsDue(transition) && Find(transition.To) is { } next)
            {
                triggers.Remove(transition.On);
                Enter(next, transition.Seconds);
                return;
            }
        }
    }

    AnimationState? Find(string name)
    {
        for (int i = 0; i < Animation?.States.Count; i++)
        {
            if (Animation.States[i].Name == name)
            {
                return Animation.States[i];
            }
        }
        return null;
    }

    /// <summary>
    /// Without a trigger a transition can't lead to the state that already runs, or it would
    /// restart it at every tick; with a trigger it can.
    /// </summary>
    bool IsDue(AnimationTransition transition) => (transition.On == "" || triggers.Contains(transition.On))
        && (transition.While == "" || (transition.While[0] == '!' ? !switches.Contains(transition.While[1..]) : switches.Contains(transition.While)))
        && (!transition.AtEnd || time >= state!.Seconds)
        && (transition.On != "" || transition.To != state!.Name);

    void Enter(AnimationState next, float seconds)
    {
        for (int i = 0; i < parts.Length; i++)
        {
            // A fade that is broken off goes on from what is shown at that moment.
            from[i] = parts[i].Shown;
        }
        (state, time, blended, blendSeconds, isSettled) = (next, 0, 0, seconds, false);
    }

    void Show()
    {
        var curves = plans[state!].Curves;
        // With length 2, time 1.5 and an offset of .5, a loop stands at (1.5 + 1) % 2 = .5. A
        // number that was never set counts as 0.
        float length = state!.Seconds, at = state.Loops && length > 0 ? (time + GetFloat(state.Offset) * length) % length : time;
        float share = IsInTransition ? blended / blendSeconds : 1;
        for (int i = 0; i < parts.Length; i++)
        {
            float goal = curves[i]?.Evaluate(at) ?? parts[i].Rest;
            parts[i].Shown = share < 1 ? float.Lerp(from[i], goal, share) : goal;
        }
    }

    void CallEvents(float before, float now)
    {
        var played = state!;
        float length = played.Seconds, start = played.Loops && length > 0 ? MathF.Floor(before / length) * length : 0;
        // An event may itself change the state, which ends the calls for the old one.
        for (int i = 0; i < played.Events.Count && state == played; i++)
        {
            float due = start + played.Events[i].Time;
            // The end of the step is left out, as the next step begins with it. The second test
            // finds events of the next round: for a loop of length 1 and a step from 1.9 to 2.1,
            // start is 1, so an event at .05 was due at 1.05 and is due again at 2.05.
            if ((due >= before && due < now) || (played.Loops && due + length < now))
            {
                plans[played].Events[i]();
            }
        }
    }

    string? MissingSwitch(string name) => Animation?.Transitions.Exists(t => t.While.AsSpan().TrimStart('!').SequenceEqual(name)) == false
        ? $"the animation has no transition While='{name}'" : null;

    void Complain(string? problem)
    {
        if (problem != null)
        {
            Log.ErrorOnce($"'{Object.FullPath}': {problem}", Object);
        }
    }

    /// <summary>
    /// Takes the first public void method of that name, in component order, that has no parameter
    /// or a single string; other overloads are passed over. OnCreate keeps the delegates, so that
    /// ticks need no reflection.
    /// </summary>
    Action? Bind(AnimationEvent e)
    {
        foreach (var component in Object.Components)
        {
            foreach (var method in component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public)
                .Where(m => m.Name == e.Call && m.ReturnType == typeof(void)))
            {
                switch (method.GetParameters())
                {
                    case []:
                        return method.CreateDelegate<Action>(component);
                    case [{ ParameterType: var type }] when type == typeof(string):
                        var call = method.CreateDelegate<Action<string>>(component);
                        return () => call(e.Text);
                }
            }
        }
        return null;
    }
}
