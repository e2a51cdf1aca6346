/*
 * Wraps a queue and limits its length: Add makes room at the front before it appends, so items are
 * enumerated from oldest to newest.
 */
namespace Wrenfield.DebugWindow;

/// <summary>Keeps the latest items and forgets the oldest.</summary>
public sealed class RingBuffer<T> : IReadOnlyCollection<T>
{
    readonly int maxSize;
    readonly Queue<T> backingCollection;

    public RingBuffer(int maxSize)
    {
        // With a size of 0, the first Add would dequeue from an empty queue.
        if (maxSize <= 0)
        {
            throw new ArgumentException($"invalid max size {maxSize}, must be greater than zero.");
        }
        (this.maxSize, backingCollection) = (maxSize, new Queue<T>(maxSize));
    }

    public int Count => backingCollection.Count;
    public IReadOnlyCollection<T> Collection => backingCollection;

    public void Add(T item)
    {
        // With a size of 3 and A, B, C inside, adding D drops A.
        if (Count == maxSize)
        {
            backingCollection.Dequeue();
        }
        backingCollection.Enqueue(item);
    }

    public IEnumerator<T> GetEnumerator() => backingCollection.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
