using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.Versioning;
using Microsoft.Win32;

namespace Engine;

/// <summary>
/// Puts the program where families look for programs, and lets the system open its links. The program itself stays where it is;
/// after a move this is done again.
/// </summary>
/// <param name="Name">For people, and of the picture that lies beside the program.</param>
/// <param name="Scheme">What its links begin with.</param>
public sealed record Installation(string Name, string Scheme)
{
    readonly string program = Environment.ProcessPath!;

    /// <returns>Where it can be found now.</returns>
    public string Write()
    {
        if (OperatingSystem.IsWindows())
        {
            WriteRegistry();
            foreach (var folder in (Environment.SpecialFolder[])[Environment.SpecialFolder.DesktopDirectory, Environment.SpecialFolder.Programs])
            {
                ShellLink.Write(Path.Combine(Environment.GetFolderPath(folder), Name + ".lnk"), program);
            }
            return "on the desktop and in the start menu";
        }
        WriteMenu();
        return "in the menu";
    }

    [SupportedOSPlatform("windows")]
    void WriteRegistry()
    {
        using var links = Registry.CurrentUser.CreateSubKey($@"Software\Classes\{Scheme}");
        links.SetValue("", $"URL:{Name}");
        links.SetValue("URL Protocol", "");
        using var icon = links.CreateSubKey("DefaultIcon");
        icon.SetValue("", $"\"{program}\",0");
        using var command = links.CreateSubKey(@"shell\open\command");
        command.SetValue("", $"\"{program}\" \"%1\"");
    }

    void WriteMenu()
    {
        string folder = Directory.CreateDirectory(Path.Combine(Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "applications")).FullName;
        string file = Scheme + ".desktop";
        File.WriteAllText(Path.Combine(folder, file), $"""
            [Desktop Entry]
            Type=Application
            Name={Name}
            Exec={Quoted(program)} %u
            Icon={Escaped(Path.Combine(AppContext.BaseDirectory, Name + ".png"))}
            Categories=Game;KidsGame;
            StartupWMClass={Name}
            MimeType=x-scheme-handler/{Scheme};

            """);
        Run("update-desktop-database", folder);     // some menus look only there
        Run("xdg-mime", "default", file, $"x-scheme-handler/{Scheme}");
    }

    /// <summary>Not every desktop understands quotes, so only a path that needs them gets any.</summary>
    static string Quoted(string path)
    {
        const string special = " \t\"'\\><~|&;$*?#()`";
        string inner = path.Replace("%", "%%");
        return Escaped(path.IndexOfAny(special.ToCharArray()) < 0 ? inner
            : $"\"{inner.Replace("\\", "\\\\").Replace("\"", "\\\"").Replace("`", "\\`").Replace("$", "\\$")}\"");
    }

    /// <summary>As the file wants any text.</summary>
    static string Escaped(string text) => text.Replace("\\", "\\\\").Replace("\n", "\\n");

    static void Run(string command, params string[] arguments)
    {
        try
        {
            using var running = Process.Start(command, arguments);
            running.WaitForExit();
        }
        catch (Win32Exception)
        {
            Log.Warning($"Installation::Run - there is no {command} here; links may not open the program");
        }
    }
}
