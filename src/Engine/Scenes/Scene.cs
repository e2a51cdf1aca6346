namespace Engine;

/// <summary>A loaded scene: the objects that come and go together.</summary>
public sealed class Scene(string name, Scenes owner)
{
    public string Name { get; } = name;
    public bool IsLoaded { get; internal set; } = true;
    public List<SceneObject> Roots { get; } = [];
    internal Scenes Owner { get; } = owner;

    public override string ToString() => Name;
}
