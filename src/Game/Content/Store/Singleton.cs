/*
 * Gives access to one shared component per class T, made when first needed. Instance returns the
 * remembered one while it is alive and its scene loaded; otherwise it looks through the scenes and
 * makes one if none is there. The static fields exist once for each T, so one class's teardown
 * doesn't affect another's.
 */
namespace AssetBundles;

/// <summary>The one component of its class. There is none any more once it was taken down at the program's end.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>, new()
{
    static readonly Lock lockObject = new();
    static T? instance;

    /// <summary>The program that has ended.</summary>
    static App? quitting;

    public static T? Instance
    {
        get
        {
            if (quitting == App.Current)
            {
                Log.Warning($"Singleton Warning: Instance '{typeof(T)}' already destroyed on application quit!Execution ignored - returning null");
                return null;
            }
            // Keeps two threads from each making one.
            lock (lockObject)
            {
                return instance is { IsAlive: true } known && known.Object.Scene.IsLoaded ? known : instance = FindOrMake();
            }
        }
    }

    /// <summary>
    /// From here on Instance gives null while this App is the current one.
    /// </summary>
    protected override void OnTeardown() => quitting = App;

    static T FindOrMake()
    {
        var found = App.Current.Scenes.FindAll<T>();
        if (found.Count > 1)
        {
            // Only logged: the first one found is used and the rest stay.
            Log.Error("Singleton Error: Instance already exists!There should never be more than 1 Singleton instance!");
        }
        if (found.Count > 0)
        {
            Log.Info("Singleton Info: Using instance already created " + found[0].Object.Name);
            return found[0];
        }
        var holder = new SceneObject("~" + typeof(T));
        var made = holder.Add<T>();
        // Otherwise it would go with the scene in which it was made.
        holder.KeepAcrossScenes();
        Log.Info($"Singleton Info: An instance of {typeof(T)} was needed, so '{holder.Name}' was made");
        return made;
    }
}
