/*
 * Takes a turtle sticker from the side bar through colouring and reward into the scene, goes home,
 * and then looks for it in the saved data.
 */
namespace Play.Tests;

public class SideBarTests
{
    [Fact]
    public void A_sticker_of_the_bar_is_coloured_greeted_and_placed_before_the_way_home()
    {
        using var play = new Play();
        play.Run("scn_kvr_Kavuro", """
            0 wait Pile
            +0 click Pile
            +1 click Card_kelvaru.Pack1.turtle
            +0.3 click Card_kelvaru.Pack1.turtle
            +0 wait Done
            +2 drag 600,480 700,520 600,540 in 0.3
            +0.3 click Done
            +0 wait PlaysetRewardOverlay
            +3.5 drag Card_kelvaru.Pack1.turtle 500,640
            +1 click BackButton
            +0 wait PlayTab
            """);
        // Read after the program has quit; one file with kavuro in its name that mentions the
        // sticker is enough.
        Assert.Contains(Directory.GetFiles(play.Data, "*kavuro*", SearchOption.AllDirectories),
            save => File.ReadAllText(save).Contains("kelvaru.Pack1.turtle"));
    }
}
