namespace Orvane;

/// <summary>
/// A queue with two ends and a fixed number of slots, for things that live in every step. Elements are changed in place,
/// through the references it gives. It never allocates once it stands.
/// </summary>
public sealed class NonAllocCollection<T>(int capacity) where T : struct
{
    readonly T[] data = new T[capacity];
    int head;

    public int Capacity => data.Length;
    public int Count { get; private set; }
    public int LastIndex => Count > 0 ? Count - 1 : throw new IndexOutOfRangeException();
    public ref T First => ref this[0];
    public ref T Last => ref this[Count - 1];
    public ref T this[int index] => ref index >= 0 && index < Count ? ref data[(head + index) % Capacity] : ref Missing();

    public void PushBack(in T item)
    {
        MakeRoom();
        Last = item;
    }

    public void PushFront(in T item)
    {
        MakeRoom();
        DecrementHead();
        First = item;
    }

    public void PopBack()
    {
        Last = default;
        Count--;
    }

    public void PopFront()
    {
        First = default;
        Count--;
        IncrementHead();
    }

    /// <summary>Removes all that stand behind; the element itself stays.</summary>
    public void PopFrom(int index)
    {
        for (int rest = Count - 1 - index; rest > 0; rest--)
        {
            PopBack();
        }
    }

    /// <summary>Removes all that stand before; the element itself stays.</summary>
    public void PopTo(int index)
    {
        for (int rest = index; rest > 0; rest--)
        {
            PopFront();
        }
    }

    public void Clear()
    {
        while (Count > 0)
        {
            PopBack();
        }
    }

    void IncrementHead() => head = head < Capacity - 1 ? head + 1 : 0;
    void DecrementHead() => head = head > 0 ? head - 1 : Capacity - 1;

    void MakeRoom() => Count = Count < Capacity ? Count + 1 : throw new IndexOutOfRangeException("the collection is full");

    static ref T Missing() => throw new IndexOutOfRangeException();
}
