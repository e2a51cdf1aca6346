namespace Engine;

/// <summary>
/// The states in which something moves, and what leads from one to another. A file of the content. What a state doesn't name
/// stands as it was authored.
/// </summary>
public sealed class Animation : IChecked
{
    /// <summary>The first one is where it begins.</summary>
    public List<AnimationState> States { get; set; } = [];
    public List<AnimationTransition> Transitions { get; set; } = [];

    public IEnumerable<string?> Problems(Assets content) => Transitions.SelectMany(t => (string[])[t.From, t.To]).Distinct()
        .Where(name => name != "" && !States.Exists(state => state.Name == name)).Select(name => $"there is no state '{name}'");
}

/// <summary>What moves, and how.</summary>
public sealed class AnimationState
{
    public string Name = "";
    public bool Loops;

    /// <summary>Seconds; 0: as long as its longest track.</summary>
    public float Length;

    /// <summary>The animator's number that says how far on a loop is, 0 to 1: neighbours then don't move in step.</summary>
    public string Offset = "";
    public List<AnimationTrack> Tracks { get; set; } = [];
    public List<AnimationEvent> Events { get; set; } = [];

    internal float Seconds
    {
        get
        {
            float longest = Length;
            for (int i = 0; Length <= 0 && i < Tracks.Count; i++)
            {
                longest = MathF.Max(longest, Tracks[i].Curve.Length);
            }
            return longest;
        }
    }
}

/// <summary>One value over time.</summary>
public sealed class AnimationTrack
{
    /// <summary>A path from the animator's own object; empty for that itself.</summary>
    public string Of = "";

    /// <summary>X, Y, Z, Turn, TurnX, TurnY, Scale, ScaleX, ScaleY, Alpha or Active.</summary>
    public AnimatedValue Value;
    public Curve Curve = new(default(CurveKey));
}

/// <summary>Calls a method of a component beside the animator when its time has come.</summary>
public sealed class AnimationEvent
{
    public float Time;
    public string Call = "";

    /// <summary>Handed over when the method takes a text.</summary>
    public string Text = "";
}

/// <summary>Leads to another state once all that is named here is so.</summary>
public sealed class AnimationTransition
{
    /// <summary>Empty: from any state.</summary>
    public string From = "";
    public string To = "";

    /// <summary>A trigger, which is used up by this.</summary>
    public string On = "";

    /// <summary>A switch; with "!" in front it has to be off.</summary>
    public string While = "";
    public bool AtEnd;

    /// <summary>How long the old state fades into the new one.</summary>
    public float Seconds = .1f;
}
