/*
 * Compares the kept copy's write time every two seconds and, when it is later, has ReadCopy parse
 * the file and call the listeners.
 */
namespace Wrenfield.Core;

/// <summary>For developers: what they write into the kept copy holds at once.</summary>
public sealed class StorageRemoteConfigEditor(string environment) : StorageRemoteConfig(environment)
{
    readonly Wait lookAgain = Wait.RealSeconds(2);

    protected override void OnBegin() => StartRoutine(Watch());

    IEnumerator Watch()
    {
        // Waits for the download to end, so that the program's own writing of the copy isn't taken
        // for a developer's change.
        yield return Wait.Until(() => isReady && !IsFetching);
        var known = File.GetLastWriteTimeUtc(remoteConfigPath);
        while (true)
        {
            yield return lookAgain;
            var looking = Task.Run(() => File.GetLastWriteTimeUtc(remoteConfigPath));
            yield return looking;
            if (looking.Result > known)
            {
                known = looking.Result;
                Log.Info("RemoteConfig: Local remote config file changed, reloading...");
                yield return ReadCopy();
            }
        }
    }
}
