using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Windows sends no signal when its user logs off or shuts down: it asks every window, and ends the program as soon as all have answered.
/// So an invisible one answers late, on a thread of its own, while the program saves and ends as at any other time.
/// </summary>
static unsafe class LogOff
{
    const int WindowProcedure = -4, EndSession = 0x16;
    static Action? end;

    /// <param name="quit">Returns when all is saved.</param>
    public static void Watch(Action quit)
    {
        if (OperatingSystem.IsWindows())
        {
            end = quit;
            new Thread(Listen) { Name = "Log off", IsBackground = true }.Start();
        }
    }

    static void Listen()
    {
        nint window = CreateWindowExW(0, "STATIC", "", 0, 0, 0, 0, 0, 0, 0, 0, 0);
        SetWindowLongPtrW(window, WindowProcedure, (nint)(delegate* unmanaged[Stdcall]<nint, uint, nint, nint, nint>)&Answer);
        byte* message = stackalloc byte[64];
        while (GetMessageW(message, 0, 0, 0) > 0)
        {
            DispatchMessageW(message);
        }
    }

    /// <summary>The first question, whether the session may end, has the usual answer: yes.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    static nint Answer(nint window, uint message, nint isEnding, nint reason)
    {
        if (message == EndSession && isEnding != 0)
        {
            end?.Invoke();
        }
        return DefWindowProcW(window, message, isEnding, reason);
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    static extern nint CreateWindowExW(uint extended, string kind, string title, uint style, int x, int y, int width, int height,
        nint parent, nint menu, nint program, nint data);

    [DllImport("user32")]
    static extern nint SetWindowLongPtrW(nint window, int which, nint value);

    [DllImport("user32")]
    static extern int GetMessageW(byte* message, nint window, uint first, uint last);

    [DllImport("user32")]
    static extern nint DispatchMessageW(byte* message);

    [DllImport("user32")]
    static extern nint DefWindowProcW(nint window, uint message, nint first, nint second);
}
