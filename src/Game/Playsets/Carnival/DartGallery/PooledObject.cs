namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>Something that is needed again and again: instead of being thrown away it waits in a pool.</summary>
public abstract class PooledObject : Component
{
    ObjectPool? poolInstanceForTemplate;

    /// <summary>Where it goes back to; none for the template itself.</summary>
    public ObjectPool? Pool { get; internal set; }

    /// <summary>Asked of a template: one like it, made or used before.</summary>
    public T GetPooledInstance<T>() where T : PooledObject
    {
        if (poolInstanceForTemplate is not { IsAlive: true })
        {
            poolInstanceForTemplate = ObjectPool.GetPool(this);
        }
        return (T)poolInstanceForTemplate.GetObject();
    }

    public void ReturnToPool()
    {
        if (Pool is { IsAlive: true } pool)
        {
            pool.AddObject(this);
        }
        else
        {
            Object.Destroy();
        }
    }
}
