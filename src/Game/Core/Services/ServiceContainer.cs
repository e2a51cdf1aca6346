namespace Wrenfield.Core;

/// <summary>
/// Where services are found, by the type under which they were given. It owns none of them.
/// The registrations belong to the running program: a new one starts with none.
/// </summary>
public static class ServiceContainer
{
    static App? program;
    static readonly Dictionary<Type, object?> collection = [];
    static SceneTracker? sceneTracker;

    /// <summary>Sets a service or replaces the one of that type.</summary>
    public static void AddService<T>(T? provider) where T : class => Services[typeof(T)] = provider;

    /// <summary>The service leaves when any scene unloads, an added one too.</summary>
    public static void AddServiceForActiveSceneDuration<T>(T? provider) where T : class
    {
        AddService(provider);
        sceneTracker ??= new SceneTracker(App.Current.Scenes);
        sceneTracker.RemoveServiceOnSceneEnd<T>();
    }

    /// <returns>null, and a warning in the log, when there is none.</returns>
    public static T? GetService<T>() where T : class
    {
        if (Services.TryGetValue(typeof(T), out object? provider))
        {
            return (T?)provider;
        }
        Log.Warning($"No service exists for type {typeof(T).FullName}");
        return null;
    }

    /// <summary>For services that are made at their first use: asking for those is no reason for a warning.</summary>
    public static bool HasService<T>() where T : class => Services.ContainsKey(typeof(T));

    public static void RemoveService<T>() where T : class => RemoveService(typeof(T));

    public static void RemoveService(Type type)
    {
        if (!Services.Remove(type))
        {
            Log.Warning($"No service of type {type.FullName} to remove");
        }
    }

    static Dictionary<Type, object?> Services
    {
        get
        {
            if (program != App.Current)
            {
                program = App.Current;
                collection.Clear();
                sceneTracker = null;
            }
            return collection;
        }
    }

    /// <summary>Remembers which types were registered for the duration of a scene.</summary>
    sealed class SceneTracker
    {
        readonly List<Type> activeSceneCollection = [];

        public SceneTracker(Scenes scenes) => scenes.SceneUnloaded += OnSceneUnloaded;

        public void RemoveServiceOnSceneEnd<T>() => activeSceneCollection.Add(typeof(T));

        void OnSceneUnloaded(Scene scene)
        {
            foreach (var type in activeSceneCollection)
            {
                RemoveService(type);
            }
            activeSceneCollection.Clear();
        }
    }
}
