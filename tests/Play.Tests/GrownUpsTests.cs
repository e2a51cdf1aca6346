/*
 * Checks the settings behind the padlock and the links that open the program at some content. The
 * first test plays a script and then reads the settings file. The other two start the program
 * themselves, because they pass a link as an argument: once to a second process while the first is
 * painting, once to a program that is just starting. Both then judge by the exit code and show the
 * log if it is wrong.
 */
namespace Play.Tests;

public class GrownUpsTests
{
    [Fact]
    public void The_padlock_leads_to_the_settings_and_the_chosen_language_is_there_the_next_day()
    {
        using var play = new Play();
        // The year of birth is reckoned from today, so that the age given stays about 40 whenever
        // the test runs.
        play.Run("SCN_MainMenu", $"""
            1.5 click GrownUps
            +0.6 type {DateTime.Now.Year - 40}
            +0 wait Settings/Header/Back
            +0.8 click Languages
            +0.6 click fr
            +0.6 click Credits
            +0.6 click Credits/Header/Back
            +0.6 click Help/Tutorial
            +1.5 click Next
            +1.5 key escape
            +0.6 key escape
            +0 wait Intro
            """);
        Assert.Contains("Orvane.Settings.Language\ttext\tfr", File.ReadAllText(Path.Combine(play.Data, "settings.txt")));
    }

    /// <summary>The painting that is open there comes first.</summary>
    [Fact]
    public void A_link_goes_to_the_running_program_which_saves_the_painting_before()
    {
        using var play = new Play();
        string script = Path.Combine(play.Folder, "paint.txt");
        // Nothing in the script leaves the painting, so PageGrid can only appear through the link.
        File.WriteAllText(script, "0 wait PinchHint\n+0.4 click Yes\n+0.2 click FillBucket\n+0.2 click 320,40\n+0 wait PageGrid\n+1 quit\n");
        using var running = play.Start("--scene", "SCN_Painting", "--script", script);
        // The link may only be sent once the painting is done, which the log shows by reaching
        // this wait. If the program ends early, the loop ends too and the exit code below tells of
        // it.
        while (running.StandardOutput.ReadLine() is { } line && !line.Contains("wait PageGrid"))
        {
        }
        using var second = play.Start("orvane://open?scope=content&content_id=cat_brevind_forest");
        second.WaitForExit();
        // The output is read to its end before the wait, since a process whose output pipe is full
        // would never exit.
        string log = running.StandardOutput.ReadToEnd();
        running.WaitForExit();
        Assert.True(running.ExitCode == 0, log);
        Assert.NotEmpty(Directory.GetFiles(Path.Combine(play.Data, "Data", "UserStickers")));
    }

    /// <summary>The page pack that it names opens behind the splash; whatever follows the link is no switch.</summary>
    [Fact]
    public void A_link_opens_the_program_at_what_it_names()
    {
        using var play = new Play();
        string script = Path.Combine(play.Folder, "link.txt");
        File.WriteAllText(script, "0 wait PageGrid\n+1 quit\n");
        using var program = play.Start("--script", script, "orvane://open?scope=content&content_id=cat_brevind_forest", "--scene", "nowhere");
        string log = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        Assert.True(program.ExitCode == 0, log);
    }
}
