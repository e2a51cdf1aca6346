namespace Backend.Wrenfield;

/// <summary>A service that a scene may bring along; otherwise the first use makes it. Once the program quits there is none any more.</summary>
public abstract class BackendSingleton<T> : Component where T : BackendSingleton<T>, new()
{
    static readonly string title = $"[{nameof(BackendSingleton<>)}<{typeof(T)}>]";
    static readonly Lock gate = new();
    static T? instance;

    public static T? Instance
    {
        get
        {
            if (App.Current.IsQuitting)
            {
                Log.Warning($"{title} Instance will not be returned because the application is quitting.");
                return null;
            }
            lock (gate)
            {
                return instance is { IsAlive: true, Object.Scene.IsLoaded: true } ? instance : instance = FindOrMake();
            }
        }
    }

    static T FindOrMake()
    {
        var found = App.Current.Scenes.FindAll<T>();
        if (found.Count == 0)
        {
            Log.Info($"{title} An instance is needed in the scene and no existing instances were found, so a new instance will be created.");
            found.Add(new SceneObject($"({nameof(BackendSingleton<>)}){typeof(T)}").Add<T>());
        }
        else if (found.Count > 1)
        {
            Log.Warning($"{title} There should never be more than one {nameof(BackendSingleton<>)} of type {typeof(T)} in the scene, but {found.Count} were found. "
                + "The first instance found will be used, and all others will be destroyed.");
            found.Skip(1).ToList().ForEach(other => other.Object.Destroy());
        }
        found[0].Object.KeepAcrossScenes();
        return found[0];
    }
}
