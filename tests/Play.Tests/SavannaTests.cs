namespace Play.Tests;

public sealed class SavannaTests
{
    /// <summary>The first fruit is always the wanted one; its cue goes with a press and is back with the next round.</summary>
    const string Round = """
        +0.6 click Fruit1/Body
        +0 wait Fruit1/Body/Cue

        """;

    [Fact]
    public void Three_rounds_of_the_fruit_game_and_a_guest_on_the_tray_who_is_there_again_after_a_restart()
    {
        using var play = new Play();
        play.Run("scn_kvr_Kavuro", $"""
            0 wait Fruit3
            +4.5 move 640,100
            {Round}{Round}{Round}
            +0 wait Fruit4
            +0 drag 990,230 800,240 500,400 377,490 372,495 in 1
            +0 wait Place/Slot/Base_Sticker_Template
            """);
        play.Run("scn_kvr_Kavuro", "0 wait Place/Slot/Base_Sticker_Template");
    }
}
