using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Memory that nobody clears first. As garbage it would stay for as long as the scene.</summary>
public unsafe class NativeBytes : IDisposable
{
    readonly int count;
    readonly bool isWorkers;
    void* memory;

    /// <param name="isWorkers">
    /// It comes straight from the system and goes back there. The C library would take a worker's from a heap that never becomes smaller.
    /// </param>
    public NativeBytes(int count, bool isWorkers = true)
    {
        (this.count, this.isWorkers) = (count, isWorkers && OperatingSystem.IsLinux());
        memory = this.isWorkers ? Map((nuint)count) : NativeMemory.Alloc((nuint)count);
    }

    ~NativeBytes() => Free();

    public Span<byte> Bytes => new(memory, count);

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private protected virtual void Free()
    {
        if (!isWorkers)
        {
            NativeMemory.Free(memory);
        }
        else if (memory != null)
        {
            _ = munmap(memory, (nuint)count);
        }
        memory = null;
    }

    static void* Map(nuint bytes)
    {
        const int readAndWrite = 1 | 2, isPrivate = 0x02, hasNoFile = 0x20, isTouched = 0x8000;
        void* start = mmap(null, bytes, readAndWrite, isPrivate | hasNoFile | isTouched, -1, 0);
        return start != (void*)-1 ? start : throw new OutOfMemoryException();
    }

    [DllImport("libc")]
    static extern void* mmap(void* start, nuint bytes, int access, int kind, int file, nint offset);

    [DllImport("libc")]
    static extern int munmap(void* start, nuint bytes);
}
