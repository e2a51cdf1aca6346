using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Memory of the C library, which nobody clears first. As garbage it would stay for as long as the scene.</summary>
/// <param name="isWorkers">It may come from a heap that others don't use and that never becomes smaller: its pages go back to the system at once.</param>
public unsafe class NativeBytes(int count, bool isWorkers = true) : IDisposable
{
    void* memory = NativeMemory.Alloc((nuint)count);

    ~NativeBytes() => Free();

    public Span<byte> Bytes => new(memory, count);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private protected virtual void Free()
    {
        if (isWorkers && memory != null)
        {
            Memory.GiveBack((nuint)memory, (nuint)count);
        }
        NativeMemory.Free(memory);
        memory = null;
    }
}
