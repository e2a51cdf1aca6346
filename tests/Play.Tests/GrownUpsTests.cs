namespace Play.Tests;

public class GrownUpsTests
{
    [Fact]
    public void ThePadlockLeadsToTheSettingsAndTheChosenLanguageIsThereTheNextDay()
    {
        using var play = new Play();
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

    /// <summary>The page pack that it names opens behind the splash; whatever follows the link is no switch.</summary>
    [Fact]
    public void ALinkOpensTheProgramAtWhatItNames()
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
