namespace Engine;

/// <summary>A scene on its way; a routine can wait for it.</summary>
public sealed class SceneLoad(string name, bool additive) : Wait
{
    public string Name { get; } = name;
    public bool Additive { get; } = additive;
    public bool IsDone { get; internal set; }

    /// <summary>0 to 0.9 while reading, 1 once the scene stands.</summary>
    public float Progress { get; internal set; }

    /// <summary>Clear it to hold the finished scene back at 0.9.</summary>
    public bool AllowActivation { get; set; } = true;

    protected internal override bool IsOver(in WaitStart start) => IsDone;
}
