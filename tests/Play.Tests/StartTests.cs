/*
 * Checks how the program starts, and how it ends when it can't go on. Ordinary plays use Play.Run,
 * which expects exit code 0. The failing starts run the process themselves, read its errors to the
 * end, wait for the exit and then compare the code: 2 for a wrong switch, 1 for the other
 * failures. What a test changes about the surroundings has to be set on Play before Start, which
 * reads it there.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace Play.Tests;

/// <summary>
/// Tests of one collection run one after another, so no two of this class are under way together.
/// </summary>
[Collection(nameof(Alone))]
public class StartTests
{
    [Fact]
    public void Any_scene_can_be_photographed_and_the_window_resized()
    {
        using var play = new Play();
        play.Run("ShowRoom", "0.5 resize 1024x768\n+0.5 screenshot room.png");
        using var picture = SkiaSharp.SKBitmap.Decode(Path.Combine(play.Folder, "room.png"));
        Assert.Equal((1024, 768), (picture.Width, picture.Height));
        // A point 4 pixels from the right and upper edges: black there would mean that the picture
        // doesn't reach the corner of the resized window.
        Assert.NotEqual(SkiaSharp.SKColors.Black, picture.GetPixel(1020, 4));
    }

    [Fact]
    public void The_published_program_has_kept_all_that_content_names()
    {
        using var play = new Play();
        play.Run("PaintingPlayground", "0 read-content");
    }

    [Fact]
    public async Task A_second_start_brings_the_first_window_forward_and_ends()
    {
        using var play = new Play();
        using var first = play.Start();
        // Start reads this for each process, so only the second one gets it; the first is already
        // running with the machine's own.
        play.Temporary = play.Folder;           // a terminal may have another one than the desktop
        using var second = play.Start();        // at the same moment, as a double click does
        // Either of the two may be the one that stays, so the test waits for whichever ends first;
        // after 30 seconds without an end, WaitAsync throws.
        await Task.WhenAny(first.WaitForExitAsync(), second.WaitForExitAsync()).WaitAsync(TimeSpan.FromSeconds(30));
        var ended = first.HasExited ? first : second;
        var running = ended == first ? second : first;
        Assert.Equal(0, ended.ExitCode);
        // ReadLine waits for the next line and gives null once the output is closed, so the loop
        // ends with the message or with the program's end, which the next assert tells apart.
        while (running.StandardOutput.ReadLine() is { } line && !line.Contains("comes to the front"))
        {
        }
        Assert.False(running.HasExited);

        running.Kill();
        running.WaitForExit();
        play.Run("ShowRoom", "0.1 unfocus");    // a killed one stands in nobody's way
    }

    [Fact]
    public void A_wrong_switch_is_explained()
    {
        using var play = new Play();
        using var program = play.Start("--size", "large");
        // Read before waiting for the exit: a program that fills the pipe while nobody reads would
        // never end.
        string errors = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(2, program.ExitCode);
        Assert.Contains("1280x720", errors);
    }

    [Fact]
    public void Where_the_menu_takes_nothing_new_installing_says_so()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;     // elsewhere it would really be installed
        }
        using var play = new Play();
        var start = new ProcessStartInfo(play.Program, "--install") { RedirectStandardError = true };
        // Play's constructor has written settings.txt as a file, so no folder can be made beneath
        // this path and installing has to fail.
        start.Environment["XDG_DATA_HOME"] = Path.Combine(play.Data, "settings.txt");
        using var program = Process.Start(start)!;
        string errors = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(1, program.ExitCode);
        Assert.StartsWith("This computer lets nobody put Orvane into the menu", errors);
    }

    [Fact]
    public void A_slip_in_a_script_is_named_with_its_line()
    {
        using var play = new Play();
        string script = Path.Combine(play.Folder, "script.txt");
        File.WriteAllText(script, "0 wait Controls\n+0 click Nobody\n");
        using var program = play.Start("--scene", "ShowRoom", "--script", script);
        // Emptied in the background while the errors are read, so that neither pipe can fill up
        // and halt the program.
        _ = program.StandardOutput.ReadToEndAsync();
        string errors = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(1, program.ExitCode);
        // Lines count from 1: the click on Nobody is the second line of the script, hence ":2:".
        Assert.Contains($"{script}:2: there is no object 'Nobody'", errors);
        Assert.DoesNotContain("Unhandled", errors);
    }

    [Fact]
    public void Where_no_window_can_be_opened_the_program_says_so_and_ends()
    {
        using var play = new Play { VideoDriver = "dummy" };
        string script = Path.Combine(play.Folder, "script.txt");
        File.WriteAllText(script, "0 quit\n");
        using var program = play.Start("--script", script);
        string errors = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(1, program.ExitCode);
        Assert.Contains("Error: Window::Open - the window could not be opened", errors);
        Assert.DoesNotContain("Unhandled", errors);
    }

    [Fact]
    public void A_program_that_has_lost_its_content_says_so_and_ends()
    {
        using var whole = new Play();
        // All files beside the program are copied except those ending in .pack and .dbg, so
        // content.pack stays behind.
        foreach (string file in Directory.GetFiles(Path.GetDirectoryName(whole.Program)!).Where(file => Path.GetExtension(file) is not (".pack" or ".dbg")))
        {
            File.Copy(file, Path.Combine(whole.Folder, Path.GetFileName(file)));
        }
        // One play lends its folder to the copied program, the other runs it. They are disposed of
        // in reverse order, so the program's folder goes last.
        using var play = new Play { Program = Path.Combine(whole.Folder, Path.GetFileName(whole.Program)) };
        using var program = play.Start("--script", "none");
        string errors = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(1, program.ExitCode);
        Assert.Contains("without its content there is nothing to show", errors);
        Assert.DoesNotContain("Unhandled", errors);
    }

    /// <summary>They have to go along when the program is handed on, so they lie beside the published one.</summary>
    [Fact]
    public void Each_library_of_the_credits_has_its_licence_beside_the_program()
    {
        if (Environment.GetEnvironmentVariable("ORVANE_PROGRAM") is not { } program)
        {
            return;
        }
        string folder = Path.Combine(Path.GetDirectoryName(program)!, "Licences");
        // Names and texts of the files go into one string, so a library counts as found by either.
        string licences = string.Concat(Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(file => file + File.ReadAllText(file)));
        var libraries = XDocument.Load(Path.Combine(Path.GetDirectoryName(Here())!, "../../content/creditscontent/CreditsDescriptor.xml"))
            .Descendants("Role").SelectMany(role => role.Attribute("Names")!.Value.Split('\n')).Where(name => name.Contains('·')).ToArray();
        Assert.True(libraries.Length > 9);
        // Only the first word is looked for, without the invisible direction mark that may precede
        // it: "Some Library · Author" is searched as "Some".
        Assert.All(libraries, library => Assert.Contains(library.TrimStart('\u200E').Split(' ')[0], licences));

        static string Here([CallerFilePath] string file = "") => file;
    }
}
