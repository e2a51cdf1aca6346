using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where the log can be read while the program runs.</summary>
public static class Terminal
{
    /// <summary>
    /// On Windows a program that was opened by a click gets a terminal of its own: a black window that tells a family nothing,
    /// and takes the program with it when it is closed. To be called before anything is written.
    /// </summary>
    public static void CloseUnlessAskedFor()
    {
        int first = 0;
        if (OperatingSystem.IsWindows() && GetConsoleProcessList(ref first, 1) == 1)
        {
            FreeConsole();
        }
    }

    /// <returns>How many programs share the terminal, also where there is no room for all of them.</returns>
    [DllImport("kernel32")]
    static extern int GetConsoleProcessList(ref int processes, int room);

    [DllImport("kernel32")]
    static extern int FreeConsole();
}
