namespace StickerBook;

/// <summary>Things that come and go all the time. They wait below this object, switched off.</summary>
public sealed class StickerPool : Component
{
    readonly Queue<StickerPoolObject> m_pool = [];
    readonly List<StickerPoolObject> m_activeObjects = [];

    /// <summary>With several, all of them take their turns.</summary>
    public Template[] templates = [];

    /// <param name="defaultCapacity">So many of each template are made at once.</param>
    public void Initail(int defaultCapacity)
    {
        for (int i = m_pool.Count + m_activeObjects.Count; i < defaultCapacity * templates.Length; i++)
        {
            m_pool.Enqueue(Make(templates[i % templates.Length]));
        }
    }

    public StickerPoolObject GetObject()
    {
        var taken = m_pool.Count > 0 ? m_pool.Dequeue() : Make(templates.Pick()!);
        m_activeObjects.Add(taken);
        taken.Object.ActiveSelf = true;
        return taken;
    }

    public void RecycleObject(StickerPoolObject used)
    {
        if (m_activeObjects.Remove(used))
        {
            used.Object.ActiveSelf = false;
            used.Object.SetParent(Object);
            m_pool.Enqueue(used);
        }
    }

    public void RecycleAll()
    {
        while (m_activeObjects is [var first, ..])
        {
            RecycleObject(first);
        }
    }

    StickerPoolObject Make(Template template)
    {
        var made = template.Instantiate(Object).Get<StickerPoolObject>()!;
        made.stickerPool = this;
        made.Object.ActiveSelf = false;
        return made;
    }
}
