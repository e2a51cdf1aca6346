using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Says something in a window of the system, for a program that can't open its own.</summary>
public static unsafe class SystemMessage
{
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows())
        {
            MessageBoxW(0, text, title, 0x10);      // SDL may be missing as well
            return;
        }
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }

    [DllImport("user32", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint owner, string text, string title, uint kind);
}
