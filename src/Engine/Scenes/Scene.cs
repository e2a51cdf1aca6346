namespace Engine;

/// <summary>A loaded scene: the objects that come and go together.</summary>
public sealed class Scene(string name, int buildIndex, Scenes owner)
{
    public string Name { get; } = name;

    /// <summary>Place in the list of the program's scenes, -1 for one that is not in it.</summary>
    public int BuildIndex { get; } = buildIndex;
    public bool IsLoaded { get; internal set; } = true;
    public List<SceneObject> Roots { get; } = [];
    internal Scenes Owner { get; } = owner;

    public override string ToString() => Name;
}
