using System.Runtime.InteropServices;

namespace Engine;

/// <summary>All loaded scenes: loads and unloads them, ticks their components in scene order and finds things in them.</summary>
public sealed class Scenes
{
    readonly App app;
    readonly List<Scene> loaded = [];
    readonly List<SceneLoad> loads = [];
    long replacedIn = -2;
    readonly List<SceneObject> doomedObjects = [];
    readonly List<Component> doomedComponents = [];
    readonly List<Component> all = [], beginning = [], physicsTicking = [], ticking = [], lateTicking = [], afterRendering = [];
    bool restructured = true;

    internal Scenes(App app)
    {
        this.app = app;
        Persistent = new Scene("(Persistent)", this);
        loaded.Add(Persistent);
        Active = Persistent;
    }

    /// <summary>Raised for every scene, also added ones, after its objects are gone and before the next scene's appear.</summary>
    public event Action<Scene>? SceneUnloaded;

    /// <summary>Old and new; also raised for the first scene.</summary>
    public event Action<Scene, Scene>? ActiveSceneChanged;

    /// <summary>The program's scenes in order, by name.</summary>
    public IReadOnlyList<string> BuildList { get; set; } = [];
    public Scene Active { get; private set; }

    /// <summary>How often all scenes were to be replaced by another.</summary>
    internal int Replacements { get; private set; }

    /// <summary>In the first step of a new scene everything in it begins; from the second on it looks as it is meant to.</summary>
    internal bool HasBegun => app.Clock.Frame > replacedIn + 1;

    /// <summary>Home of the objects that stay when scenes are replaced.</summary>
    public Scene Persistent { get; }
    public IReadOnlyList<Scene> Loaded => loaded;

    /// <summary>Of all scenes in the content.</summary>
    public IEnumerable<string> Names => app.Assets.PathsIn<SceneText>("Scenes").Select(path => Path.GetFileName(path));

    /// <summary>Is there a scene of this name?</summary>
    public bool Exists(string name) => app.Assets.Exists<SceneText>("Scenes/" + name);

    /// <summary>Replaces all scenes, or adds one. The change happens at the end of this step. Of several that would replace all only the last one comes.</summary>
    /// <returns>null when there is no such scene.</returns>
    public SceneLoad? Load(string name, bool additive = false)
    {
        if (!Exists(name))
        {
            Log.Error($"Scenes::Load - there is no scene '{name}'");
            return null;
        }
        if (!additive)
        {
            loads.ForEach(static overtaken => overtaken.IsDone = true);     // nobody would see them, but they would take what waits for this one
            loads.Clear();
        }
        var load = new SceneLoad(name, additive);
        loads.Add(load);
        return load;
    }

    /// <summary>Takes an added scene away at once.</summary>
    public void Unload(Scene scene)
    {
        if (!scene.IsLoaded || scene == Persistent)
        {
            return;
        }
        SceneObject.Teardown(scene.Roots);
        scene.Roots.ForEach(root => root.FallApart());
        scene.Roots.Clear();
        scene.IsLoaded = false;
        loaded.Remove(scene);
        if (Active == scene)
        {
            Active = loaded[^1];
        }
        Restructured();
        Guard(() => SceneUnloaded?.Invoke(scene), nameof(SceneUnloaded));
    }

    /// <summary>The first active component of a class or interface, in scene order.</summary>
    public T? Find<T>(bool inactive = false) where T : class
    {
        foreach (var scene in loaded)
        {
            foreach (var root in CollectionsMarshal.AsSpan(scene.Roots))
            {
                if (root.GetBelow<T>(inactive) is { } found)
                {
                    return found;
                }
            }
        }
        return null;
    }

    /// <summary>All components of a class or interface: by scene in the order of loading, then depth first, then in component order.</summary>
    public List<T> FindAll<T>(bool inactive = false) where T : class =>
        [.. loaded.SelectMany(s => s.Roots).SelectMany(r => r.GetAllBelow<T>(inactive))];

    public List<SceneObject> FindTagged(string tag) => [.. Objects().Where(o => o.IsActive && o.Tag == tag)];

    /// <summary>An active object by name, or by a path of names from any object down.</summary>
    public SceneObject? FindObject(string path)
    {
        int cut = path.IndexOf('/');
        string first = cut < 0 ? path : path[..cut];
        return Objects().Where(o => o.IsActive && o.Name == first)
            .Select(o => cut < 0 ? o : o.Find(path[(cut + 1)..])).FirstOrDefault(o => o is { IsActive: true });
    }

    public IEnumerable<SceneObject> Objects()
    {
        return loaded.SelectMany(s => s.Roots).SelectMany(Below);

        static IEnumerable<SceneObject> Below(SceneObject top) => top.Children.SelectMany(Below).Prepend(top);
    }

    /// <summary>Counts the changes of what there is and in which order.</summary>
    internal int Structure { get; private set; }

    /// <summary>Counts the changes of where things are.</summary>
    internal int Moves;

    internal void Restructured()
    {
        restructured = true;
        Structure++;
    }

    internal void Destroy(SceneObject doomed) => doomedObjects.Add(doomed);
    internal void Destroy(Component doomed) => doomedComponents.Add(doomed);

    internal void PhysicsTick() => Run(physicsTicking, Hooks.PhysicsTick);

    internal void Tick()
    {
        Refresh();
        for (int i = 0; i < beginning.Count; i++)
        {
            var component = beginning[i];
            if (component is { Activated: true, Begun: false })
            {
                component.Begun = true;
                Hooks.Run(component, Hooks.Begin);
            }
        }
        beginning.Clear();
        Run(ticking, Hooks.Tick);
    }

    internal void LateTick() => Run(lateTicking, Hooks.LateTick);
    internal void AfterRender() => Run(afterRendering, Hooks.AfterRender);

    /// <summary>Tells every active component, whether or not it ticks.</summary>
    internal void Tell(Hook hook)
    {
        Refresh();
        foreach (var component in all.ToArray())
        {
            if (component.Activated)
            {
                Hooks.Run(component, hook);
            }
        }
    }

    /// <summary>End of a step: destroyed objects go, requested scenes come.</summary>
    internal void FinishStep()
    {
        for (int i = 0; i < doomedObjects.Count; i++)
        {
            if (doomedObjects[i].IsAlive)
            {
                SceneObject.Teardown([doomedObjects[i]]);
                doomedObjects[i].Detach();
            }
        }
        doomedObjects.Clear();
        for (int i = 0; i < doomedComponents.Count; i++)
        {
            doomedComponents[i].Object.Teardown(doomedComponents[i]);
            doomedComponents[i].Object.Remove(doomedComponents[i]);
        }
        doomedComponents.Clear();
        while (loads.Find(l => l.AllowActivation) is { } load)
        {
            loads.Remove(load);
            Replace(load);
        }
        foreach (var held in loads)
        {
            held.Progress = .9f;
        }
    }

    /// <summary>Takes everything down, for the program's end.</summary>
    internal void Close()
    {
        foreach (var scene in loaded.ToArray().Reverse())
        {
            SceneObject.Teardown([.. scene.Roots.AsEnumerable().Reverse()]);        // what came later leans on what was there before
            scene.IsLoaded = false;
        }
        loaded.Clear();
    }

    void Replace(SceneLoad load)
    {
        if (!load.Additive)
        {
            Replacements++;         // first: what the text names is wanted by the new scene
            replacedIn = app.Clock.Frame;
        }
        SceneText text;
        try
        {
            text = app.Assets.Load<SceneText>("Scenes/" + load.Name) ?? throw new InvalidDataException($"scene '{load.Name}' is gone");
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Scenes::Load - '{load.Name}' can't be read, the old scene stays");
            load.IsDone = true;
            return;
        }
        var old = Active;
        if (!load.Additive)
        {
            foreach (var scene in loaded.Where(s => s != Persistent).ToArray())
            {
                Unload(scene);
            }
        }
        var next = new Scene(load.Name, this);
        loaded.Add(next);
        if (!load.Additive || Active == Persistent)
        {
            Active = next;
        }
        text.Build(next);
        load.Progress = 1;
        load.IsDone = true;
        if (Active == next)
        {
            Guard(() => ActiveSceneChanged?.Invoke(old, next), nameof(ActiveSceneChanged));
        }
    }

    void Run(List<Component> components, Hook hook)
    {
        Refresh();
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is { Activated: true, Begun: true } && (!app.Clock.StandsStill || components[i].Object.OutlivesScenes))
            {
                Hooks.Run(components[i], hook);
            }
        }
    }

    /// <summary>
    /// Sorts the active components by what they listen to. Only at the start of a round, so what appears during one joins the next.
    /// </summary>
    void Refresh()
    {
        if (!restructured)
        {
            return;
        }
        restructured = false;
        foreach (var list in (ReadOnlySpan<List<Component>>)[all, beginning, physicsTicking, ticking, lateTicking, afterRendering])
        {
            list.Clear();
        }
        foreach (var scene in loaded)
        {
            foreach (var root in CollectionsMarshal.AsSpan(scene.Roots))
            {
                Sort(root);
            }
        }
    }

    void Sort(SceneObject top)
    {
        if (!top.IsActive)
        {
            return;
        }
        foreach (var component in top.Components)
        {
            if (!component.Activated)
            {
                continue;
            }
            all.Add(component);
            if (!component.Begun)
            {
                beginning.Add(component);
            }
            Join(physicsTicking, Hooks.PhysicsTick);
            Join(ticking, Hooks.Tick);
            Join(lateTicking, Hooks.LateTick);
            Join(afterRendering, Hooks.AfterRender);

            void Join(List<Component> list, Hook hook)
            {
                if (hook.IsHeardBy(component))
                {
                    list.Add(component);
                }
            }
        }
        foreach (var child in top.Children)
        {
            Sort(child);
        }
    }

    static void Guard(Action raise, string name)
    {
        try { raise(); }
        catch (Exception error) { Log.Exception(error, $"Scenes::{name} - a listener failed"); }
    }
}
