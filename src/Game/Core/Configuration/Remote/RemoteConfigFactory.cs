namespace Wrenfield.Core;

public static class RemoteConfigFactory
{
    /// <summary>The one remote configuration; the first call makes it, for an environment such as "staging".</summary>
    public static IRemoteConfig Create(string env)
    {
        if (App.Current.Scenes.Find<StorageRemoteConfig>() is { } known)
        {
            return known;
        }
        var holder = new SceneObject("(Service) StorageRemoteConfig");
        holder.KeepAcrossScenes();
        return (IRemoteConfig)holder.Add(IsForDevelopers(env) ? new StorageRemoteConfigEditor(env) : new StorageRemoteConfig(env));
    }

    static bool IsForDevelopers(string env) => env.Equals("staging", StringComparison.OrdinalIgnoreCase);
}
