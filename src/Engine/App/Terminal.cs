using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Where the log can be read while the program runs.</summary>
public static class Terminal
{
    const int ParentProcess = -1, StandardOutput = -11;

    /// <summary>
    /// Windows gives a program with a window no terminal. Whoever starts it in one, with switches, looks on there;
    /// without any it is a family, whose terminal must be free to go. To be called before anything is written.
    /// </summary>
    public static void ShowLog(string[] arguments)
    {
        if (OperatingSystem.IsWindows() && arguments.Length > 0 && GetStdHandle(StandardOutput) == 0)
        {
            AttachConsole(ParentProcess);
        }
    }

    [DllImport("kernel32")]
    static extern nint GetStdHandle(int which);

    [DllImport("kernel32")]
    static extern int AttachConsole(int process);
}
