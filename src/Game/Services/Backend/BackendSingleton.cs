/*
 * Gives out the one instance of a component type. An instance already known comes first, then one
 * found in the scenes, and only if both fail is a new one made. While the program quits the answer
 * is null, so callers must be ready for that.
 */
namespace Backend.Wrenfield;

/// <summary>A singleton that a scene may bring along. Once the program quits there is none any more.</summary>
public abstract class BackendSingleton<T> : Singleton<T> where T : BackendSingleton<T>, new()
{
    static readonly string title = $"[{nameof(BackendSingleton<>)}<{typeof(T)}>]";

    public static new T? Instance
    {
        get
        {
            // Asked before anything else, so that a late call can't create an object during the
            // shutdown.
            if (App.Current.IsQuitting)
            {
                Log.Warning($"{title} Instance will not be returned because the application is quitting.");
                return null;
            }
            return Known ?? FindOrMake();
        }
    }

    static T FindOrMake()
    {
        var found = App.Current.Scenes.FindAll<T>();
        if (found.Count == 0)
        {
            Log.Detail($"{title} An instance is needed in the scene and no existing instances were found, so a new instance will be created.");
            return Create($"({nameof(BackendSingleton<>)}){typeof(T)}");
        }
        if (found.Count > 1)
        {
            Log.Warning($"{title} There should never be more than one {nameof(BackendSingleton<>)} of type {typeof(T)} in the scene, but {found.Count} were found. "
                + "The first instance found will be used, and all others will be destroyed.");
            // With three found, the first stays and the objects of the second and third are
            // destroyed.
            found.Skip(1).ToList().ForEach(other => other.Object.Destroy());
        }
        return Keep(found[0]);
    }
}
