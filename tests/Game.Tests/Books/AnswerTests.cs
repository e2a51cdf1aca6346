/*
 * Plays the sticker puzzle by touch: stickers are dragged onto spots, and the events of the
 * sticker book are recorded as they are sent. The order of events and the places of the stuck
 * copies are then compared with what was expected.
 */
namespace Game.Tests.Books;

public class AnswerTests
{
    [Fact]
    public void A_sticker_stays_on_its_own_spot_and_nowhere_else()
    {
        using var test = new TestApp(GameTypes.Register, null, TestApp.BuiltIn);
        GameLoader.InitializeGameLoader();
        test.Open("ShowRoom");
        test.Step(2);
        // Start and end are the same, so this drag is a tap that opens the puzzle.
        Drag("Puzzle", "Puzzle");
        List<string> heard = [];
        Listen(StickerBookEvents.PlaceStickerOntoRoomIncorrent, "wrong");
        Listen(StickerBookEvents.PlaceStickerOntoRoomCorrent, "right");
        Listen(StickerBookEvents.AnswerIsCompleted, "all");

        Drag("Answer_octopus", "Spot_fish_teapot");
        foreach (string name in new[] { "octopus", "octopus", "shell_pot", "fish_teapot" })     // the second octopus finds its spot taken
        {
            Drag("Answer_" + name, "Spot_" + name);
        }
        // The number is the count of right answers so far; events without one show 0. Both a
        // foreign spot and a taken one are wrong.
        Assert.Equal(["wrong 0", "right 1", "wrong 0", "right 2", "right 3", "all 0"], heard);
        // The copies are found in another order than they were placed in.
        Assert.Equal(["octopus", "fish_teapot", "shell_pot"], test.App.Scenes.FindAll<PlacedStickerItemDrag>()
            .Select(copy => copy.Object.GetAbove<PlacedStickerAnswer>()!.m_answerName));

        void Listen(int id, string name) =>
            MessagingManager.Instance.RegisterEvent(StickerBookEvents.ChannelName, id,
                payload => heard.Add($"{name} {(payload as StickerBookEvents)?.intValue ?? 0}"));

        void Drag(string from, string to)
        {
            // Both places are read before the finger goes down, as the press may move things.
            var (begin, end) = (test.App.Screen.PlaceOf(test.App.Scenes.FindObject(from)!), test.App.Screen.PlaceOf(test.App.Scenes.FindObject(to)!));
            test.App.Touches.Down(0, begin);
            test.Step();
            test.App.Touches.Move(0, end);
            test.Step(2);
            test.App.Touches.Up(0, end);
            test.Step(3);
        }
    }
}
