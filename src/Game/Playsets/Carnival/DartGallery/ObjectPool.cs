/*
 * Lends out clones of one template: GetObject takes an idle one or, only if there is none, makes
 * another, and AddObject takes it back.
 */
namespace Orvane.Playset.CubbyhillCarnival;

/// <summary>Copies of a template, switched off while nobody needs them. What came back last goes out first.</summary>
public sealed class ObjectPool : Component
{
    PooledObject template = null!;
    readonly List<PooledObject> availableObjects = [];

    /// <summary>
    /// Makes a new pool at each call, so the template keeps the result and asks again only when
    /// that pool is gone.
    /// </summary>
    public static ObjectPool GetPool(PooledObject template)
    {
        var pool = new SceneObject(template.Object.Name + " Pool").Add<ObjectPool>();
        pool.template = template;
        return pool;
    }

    public PooledObject GetObject()
    {
        if (availableObjects.RemoveLast() is not { } instance)
        {
            instance = template.Object.Clone(Object).Get<PooledObject>()!;
            instance.Pool = this;
        }
        instance.Object.ActiveSelf = true;
        return instance;
    }

    public void AddObject(PooledObject instance)
    {
        instance.Object.ActiveSelf = false;
        availableObjects.Add(instance);
    }
}
