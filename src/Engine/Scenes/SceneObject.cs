namespace Engine;

/// <summary>
/// A thing in a scene: a name, a place and the components that make it do something. Children follow their parent.
/// A destroyed object reads as gone: test kept references with <c>is { IsAlive: true }</c>.
/// </summary>
public sealed class SceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool activeSelf = true;

    /// <summary>Set once the object takes part in the program. Until then it is still being put together and hears no hooks.</summary>
    internal bool Ready;

    /// <summary>A new, active object; its place is a rectangle of the interface when <paramref name="rect"/> is set.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool rect = false)
        : this(name, parent, parent?.Scene ?? App.Current.Scenes.Active, rect)
    {
        Ready = true;
        IsActive = parent?.IsActive ?? true;
    }

    internal SceneObject(string name, SceneObject? parent, Scene scene, bool rect)
    {
        Name = name;
        Scene = scene;
        Transform = rect ? new RectTransform(this) : new Transform(this);
        Parent = parent;
        (parent?.children ?? scene.Roots).Add(this);
        scene.Owner.Restructured();
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";
    public int Layer { get; set; }
    public Scene Scene { get; private set; }
    public Transform Transform { get; }
    public RectTransform Rect => (RectTransform)Transform;
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    public bool IsAlive { get; internal set; } = true;

    /// <summary>Switched on, and all parents too.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The object's own switch. Hooks run inside the call.</summary>
    public bool ActiveSelf
    {
        get => activeSelf;
        set
        {
            if (activeSelf != value)
            {
                activeSelf = value;
                if (Ready && IsAlive)
                {
                    RefreshActivity(Parent?.IsActive ?? true);
                }
            }
        }
    }

    /// <summary>Names from the root down, joined by "/".</summary>
    public string FullPath => Parent == null ? Name : $"{Parent.FullPath}/{Name}";

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Scene.Owner.Restructured();
            Transform.OnSiblingsChanged();
        }
    }

    List<SceneObject> Siblings => Parent?.children ?? Scene.Roots;

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        component.Object = this;
        components.Add(component);
        Scene.Owner.Restructured();
        if (Ready)
        {
            RefreshActivity(component);
        }
        return component;
    }

    /// <summary>The first component of a class or interface.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found && component.IsAlive)
            {
                return found;
            }
        }
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class => components.Where(c => c.IsAlive).OfType<T>();

    /// <summary>All of a class or interface here and below, in scene order.</summary>
    public IEnumerable<T> GetAllBelow<T>(bool inactive = false) where T : class
    {
        if (!inactive && !IsActive)
        {
            yield break;
        }
        foreach (var found in GetAll<T>())
        {
            yield return found;
        }
        foreach (var found in children.SelectMany(c => c.GetAllBelow<T>(inactive)))
        {
            yield return found;
        }
    }

    public T? GetBelow<T>(bool inactive = false) where T : class => GetAllBelow<T>(inactive).FirstOrDefault();

    /// <summary>The nearest of a class or interface here or among the parents.</summary>
    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    /// <summary>A child by name, or further down by names joined with "/"; ".." is the parent.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? found = this;
        foreach (string name in path.Split('/'))
        {
            found = name == ".." ? found.Parent : name == "." ? found : found.children.Find(c => c.Name == name);
            if (found == null)
            {
                return null;
            }
        }
        return found;
    }

    /// <summary>Moves the object, keeping either its place in the world or its own numbers.</summary>
    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (parent == Parent)
        {
            return;
        }
        var (position, rotation, scale) = (Transform.WorldPosition, Transform.WorldTurn, Transform.WorldScale);
        Siblings.Remove(this);
        Parent = parent;
        MoveTo(parent?.Scene ?? Scene);
        Siblings.Add(this);
        Scene.Owner.Restructured();
        Transform.OnParentChanged();
        if (keepWorld)
        {
            Transform.PlaceInWorld(position, rotation, scale);
        }
        if (Ready && IsAlive)
        {
            RefreshActivity(parent?.IsActive ?? true);
        }
    }

    /// <summary>The object stays when scenes are replaced.</summary>
    public void KeepAcrossScenes()
    {
        SetParent(null);
        Scene.Roots.Remove(this);
        MoveTo(Scene.Owner.Persistent);
        Scene.Roots.Add(this);
        Scene.Owner.Restructured();
    }

    internal bool OutlivesScenes => Scene == Scene.Owner.Persistent;

    /// <summary>Goes at the end of this step.</summary>
    public void Destroy() => Scene.Owner.Destroy(this);

    /// <summary>A copy beside it: authored fields and children, never listeners or running routines.</summary>
    public SceneObject Clone(SceneObject? parent = null) => Cloning.Copy(this, parent ?? Parent);

    public override string ToString() => FullPath;

    /// <summary>
    /// Ends the putting together. All are there for searches before the first of them hears a hook; then hooks run in authored order.
    /// </summary>
    internal static void Wake(params ReadOnlySpan<SceneObject> tops)
    {
        foreach (var top in tops)
        {
            top.Appear(top.Parent?.IsActive ?? true);
        }
        foreach (var top in tops)
        {
            top.HearFirst();
        }
    }

    internal void RefreshActivity(Component component)
    {
        bool on = IsActive && component is { Enabled: true, IsAlive: true };
        if (!component.Created && IsActive && Ready && component.IsAlive)
        {
            component.Created = true;
            Hooks.Run(component, Hooks.Create);
            on = IsActive && component is { Enabled: true, IsAlive: true };      // the hook may have switched it off
        }
        if (on == component.Activated)
        {
            return;
        }
        component.Activated = on;
        Scene.Owner.Restructured();
        Hooks.Run(component, on ? Hooks.Activate : Hooks.Deactivate);
    }

    /// <summary>Last hooks of the objects and all below them: everything stops before anything goes. Nothing of them is alive afterwards.</summary>
    internal static void Teardown(IReadOnlyList<SceneObject> tops)
    {
        for (int i = 0; i < tops.Count; i++)
        {
            tops[i].RefreshActivity(false);
        }
        for (int i = 0; i < tops.Count; i++)        // also what the last hooks added
        {
            tops[i].Teardown();
        }
    }

    internal void Teardown(Component component)
    {
        if (!component.IsAlive)
        {
            return;
        }
        if (component.Activated)
        {
            component.Activated = false;
            Hooks.Run(component, Hooks.Deactivate);
        }
        if (component.Created)
        {
            Hooks.Run(component, Hooks.Teardown);
        }
        App.Current.Routines.Forget(component);
        component.IsAlive = false;
    }

    /// <summary>The objects of a scene that has gone let go of each other: one that is still remembered somewhere keeps no other in memory.</summary>
    internal void FallApart()
    {
        children.ForEach(child => child.FallApart());
        children.Clear();
        Parent = null;
    }

    internal void Detach()
    {
        Siblings.Remove(this);
        Scene.Owner.Restructured();
    }

    internal void Remove(Component component)
    {
        components.Remove(component);
        Scene.Owner.Restructured();
    }

    void RefreshActivity(bool parentActive)
    {
        bool on = activeSelf && parentActive && IsAlive;
        bool changed = IsActive != on;
        IsActive = on;
        for (int i = 0; i < components.Count && IsActive == on; i++)
        {
            RefreshActivity(components[i]);
            if (!on)
            {
                App.Current.Routines.StopAll(components[i]);
            }
        }
        for (int i = 0; i < children.Count && IsActive == on; i++)
        {
            if (on || changed)
            {
                children[i].RefreshActivity(on);
            }
        }
    }

    void Appear(bool parentActive)
    {
        Ready = true;
        IsActive = activeSelf && parentActive;
        foreach (var child in children)
        {
            child.Appear(IsActive);
        }
    }

    void HearFirst()
    {
        for (int i = 0; i < components.Count; i++)
        {
            RefreshActivity(components[i]);
        }
        for (int i = 0; i < children.Count; i++)
        {
            children[i].HearFirst();
        }
    }

    void Teardown()
    {
        if (!IsAlive)
        {
            return;
        }
        IsActive = false;
        for (int i = 0; i < components.Count; i++)
        {
            Teardown(components[i]);
        }
        for (int i = 0; i < children.Count; i++)
        {
            children[i].Teardown();
        }
        IsAlive = false;
    }

    void MoveTo(Scene scene)
    {
        Scene = scene;
        foreach (var child in children)
        {
            child.MoveTo(scene);
        }
    }
}
