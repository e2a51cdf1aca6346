namespace Wrenfield;

/// <summary>A plain service that <see cref="Core.ServiceUpdater"/> calls in every step.</summary>
public interface IUpdatable
{
    void Update();
}
