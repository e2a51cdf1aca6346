namespace Wrenfield.Core;

/// <summary>Gives services that are no components their step, in the order in which they were added.</summary>
public sealed class ServiceUpdater : Singleton<ServiceUpdater>
{
    readonly List<IUpdatable> updatables = [];

    public void Add(IUpdatable updatable) => updatables.Add(updatable);
    public void Remove(IUpdatable updatable) => updatables.Remove(updatable);

    protected override void OnTick()
    {
        // by index, since an update may add or remove services
        for (int i = 0; i < updatables.Count; i++)
        {
            updatables[i].Update();
        }
    }
}
