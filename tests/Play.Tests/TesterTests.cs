/*
 * Clicks and types through the program's own tool panels by script, then looks in the returned log
 * for what the called members reported. One test edits and calls an object in a scene, the other
 * runs commands in a staging build.
 */
namespace Play.Tests;

/// <summary>The tools look up members by name: only the published program shows whether they are still there.</summary>
public class TesterTests
{
    [Fact]
    public void A_thing_in_the_scene_is_changed_and_called_through_the_tools_window()
    {
        using var play = new Play();
        string log = play.Run("ShowRoom", """
            0.6 click Testers
            +0.6 click Tools_window
            +0.5 click App_Info_tab
            +0.5 click Static_Items_tab
            +0.5 click Lantern_tab
            +0.5 click Scene_Items_tab
            +0.5 click engraving/Input
            +0.1 type  and Flick
            +0.1 key return
            +0.2 click Invite/Arguments/guest
            +0.1 type fox
            +0.1 click Invite/Call
            +0.2 click Blink/Call
            +0.2 click CloseTools
            +0.2 click Physics
            """);
        // The text holds both edits: the words typed into the engraving stand at its end, and the
        // guest given to Invite comes last, after moth and owl. The engraving is confirmed with
        // return before Invite is called.
        Assert.Contains("Lantern.Invite() [For Dozeand Flick: moth, owl, fox]", log);
    }

    [Fact]
    public void Three_presses_open_the_commands_of_a_staging_build()
    {
        using var play = new Play();
        string log = play.Run("SCN_MainMenu", """
            2 click OpenCommands
            +0.3 click OpenCommands
            +0.3 click OpenCommands
            +0.3 click CheatButton_Time
            +0.3 click SetPace/pace
            +0.1 type 0.5
            +0.1 click SetPace/Run
            +0.3 click CheatButton_Tools
            +0.3 click CheckScene/Run
            +0.3 click CloseCommands
            """, staging: true);
        // SetPace is run with one value, the typed 0.5.
        Assert.Contains("GOT 1 parameters", log);
        Assert.Contains("0 components of 'SCN_MainMenu' are not valid", log);
    }
}
