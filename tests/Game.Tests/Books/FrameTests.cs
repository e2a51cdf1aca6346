/*
 * Lays the stickers of each room on eight points at the rim of the room's capture rectangle and
 * measures how much of them a finger could still hit. The theory opens the sticker book, goes
 * through the rooms of the model and returns to the castle panel after each one, while
 * PixelsToTouch does the measuring by hit tests. Misses gather in one list, so a single run names
 * them together.
 */
namespace Game.Tests.Books;

public sealed class FrameTests() : ProgramTests(width: 1280, height: 720)
{
    /// <summary>Pixels that a finger has to find at least; small children don't hit less.</summary>
    const int Least = 150;

    /// <summary>
    /// Looked up again at each use; the sticker book has to be open, or there is nothing to find.
    /// </summary>
    RoomPanelPresenter Room => App.Scenes.Find<RoomPanelPresenter>()!;

    [Theory]
    [InlineData("decorate_norrvik_castle")]
    [InlineData("decorate_coralund")]
    public void No_sticker_is_lost_behind_the_frame_of_its_room(string theme)
    {
        App.Settings.Set(SettingsStoreKeys.StickerBookCurrentFTUEStep, 3);
        WayToStickerBook.Queue(theme);
        test.Open(SceneNames.StickerBook);
        test.Seconds(8);
        var book = App.Scenes.Find<StickerBookCanvasController>()!;
        var model = App.Scenes.Find<StickerBookModel>()!;
        List<string> lost = [];
        foreach (var room in model.roomDatas)
        {
            model.SetSelectedRoomData(room.roomName);
            book.SwitchPanel(Panel.Room);
            test.Seconds(1);
            foreach (string name in room.stickerPairList.Select(pair => pair.name))
            {
                var sticker = (StickerItemDrag)book.freeStickerPool.GetObject();
                sticker.Initail(Room, model.PictureOf(room.roomName, name), 0);
                foreach (var side in (Vector2[])[new(-1, -1), new(-1, 0), new(-1, 1), new(0, -1), new(0, 1), new(1, -1), new(1, 0), new(1, 1)])
                {
                    sticker.Object.SetParent(Room.m_dragStickerTempParent.Object);
                    // Half the size leads from the middle to the rim: with 800 by 600, side (1,
                    // -1) gives (400, -300).
                    sticker.Object.Rect.AnchoredPosition = side * Room.m_captureRect.Size / 2;
                    sticker.Land();
                    if (PixelsToTouch(sticker) < Least)
                    {
                        lost.Add($"{name} {side}");
                    }
                }
                sticker.ReturnObject();
            }
            book.SwitchPanel(Panel.Castle);
            test.Seconds(1);
        }
        Assert.Empty(lost);
    }

    int PixelsToTouch(StickerItemDrag sticker)
    {
        var (area, hits, pixels) = (sticker.Object.Rect.ScreenArea, new List<Graphic>(), 0);
        // Only every third pixel each way is tested, so a hit stands for 3 x 3 = 9 pixels. To
        // reach 150 takes 17 hits (153); 16 give just 144.
        for (float y = area.Y; y < area.Max.Y; y += 3)
        {
            for (float x = area.X; x < area.Max.X; x += 3)
            {
                App.Ui.HitsAt(new Vector2(x, y), hits);
                pixels += hits.Contains(sticker.image) ? 9 : 0;
            }
        }
        return pixels;
    }
}
