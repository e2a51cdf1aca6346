/*
 * Opens the music room with chosen settings and checks its loop, the sheet on which notes are
 * painted, the magic tunes, the pages that are stored, and the guests. Opened stores the settings
 * first and then loads the room, waiting until the music plays, and Open alone is used to come
 * back to it with what was stored meanwhile. Sound is checked by the samples themselves, which
 * Listen collects, and the notes by the text in the settings or by the sequences of the
 * instruments. The tests about visits and guests look at what is left of the objects and whether
 * everybody can still be seen.
 */
using Game.Tests.Playset;
using Orvane.Playset.Glimmerholt.MusicRoom;

namespace Game.Tests.Playsets;

public sealed class MusicRoomTests
{
    /// <summary>
    /// One group for each of the sixteen steps, and in it one number for each of the four
    /// instruments, 0 where there is no note.
    /// </summary>
    const string Empty = "[[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0],[0,0,0,0]]";
    const string Sheet = "Orvane.Playset.Glimmerholt.MusicSheet.page", LastPage = "Orvane.Playset.Glimmerholt.MusicSheetLasPage";
    /// <summary>
    /// Counted in samples: a step is a quarter of a second and a bar four seconds.
    /// </summary>
    const int Step = Audio.Rate / 4, Bar = Step * 16;

    /// <summary>The room, opened with what was stored before.</summary>
    static Visit Opened(params (string Key, object Value)[] stored) => Opened(1280, 720, stored);

    static Visit Opened(int width, int height, params (string Key, object Value)[] stored)
    {
        var visit = new Visit("ShowRoom", width, height);
        // The settings must be there before the room is loaded, because it reads them when it
        // opens. A value is either an int or a string, and the cast throws on anything else.
        foreach (var (key, value) in stored)
        {
            if (value is int number)
            {
                visit.App.Settings.Set(key, number);
            }
            else
            {
                visit.App.Settings.Set(key, (string)value);
            }
        }
        Open(visit);
        return visit;
    }

    static void Open(Visit visit)
    {
        visit.App.Scenes.Load("music_room");
        visit.Until(() => visit.App.Scenes.Find<MusicController>() is { IsPlaying: true });
    }

    static MusicController Music(Visit visit) => visit.App.Scenes.Find<MusicController>()!;

    static string Stored(Visit visit, int page = 0) => visit.App.Settings.GetText(Sheet + page);

    /// <summary>All that is heard, from now on.</summary>
    static List<float> Listen(Visit visit, double seconds)
    {
        var heard = new List<float>();
        visit.App.Audio.Tap = samples =>
        {
            // Takes one of the two channels, so that an index in the list counts samples in time,
            // as Step and Bar do.
            for (int i = 0; i < samples.Length; i += 2)
            {
                heard.Add(samples[i]);
            }
        };
        visit.Seconds(seconds);
        visit.App.Audio.Tap = null;
        return heard;
    }

    static void Press(Visit visit, int column, int row)
    {
        var at = Music(visit).ledgerController.SequencePosToThumbprintPos(column, row);
        // Steps pass between down and up, and again afterwards, so that the room sees the press
        // and its end as separate events.
        visit.App.Touches.Down(0, at);
        visit.Step(2);
        visit.App.Touches.Up(0, at);
        visit.Step(2);
    }

    [Fact]
    public void The_loop_keeps_time_to_the_sample()
    {
        using var visit = Opened();
        visit.Seconds(5);       // the second bar is the first one into which the last one rings
        var tune = Listen(visit, 12.1);
        Assert.True(tune.Max() > .05f);
        // Each sample is compared with the one two bars, or eight seconds, later. Of the 12.1
        // seconds that leaves about four to compare.
        Assert.All(Enumerable.Range(0, tune.Count - 2 * Bar), i => Assert.Equal(tune[i], tune[i + 2 * Bar], 1e-3f));

        // one note, three times: each begins at the sample of its step
        var music = Music(visit);
        music.sequencer.ClearAllSequences();
        music.RegenerateClips();
        int[] steps = [1, 6, 12];
        Array.ForEach(steps, step => music.sequencer.SetSequencePos(step, 3, 3));
        // What still rings from the old tune has to die away before the recording begins.
        visit.Seconds(8);
        double from = visit.App.Audio.Time;
        var notes = Listen(visit, 9);
        // Turns the start of the music into an index in the recording, with the buffer time added
        // because sound is heard that much later. The next line takes off whole bars, so 2.5 bars
        // become half a bar and the search begins near the start of the list.
        int bar = (int)Math.Round((music.playStartTime - from + AudioSourceManager.bufferTime) * Audio.Rate);
        bar -= Bar * (bar / Bar);
        int first = bar + steps[0] * Step;
        Assert.True(notes.Slice(first, Step).Max() > .02f);
        Assert.All(Enumerable.Range(0, Step), i =>
        {
            // The same note at steps 6 and 12 must match the one at step 1 sample by sample. A
            // start that was off by a few samples would show as a difference.
            Assert.Equal(notes[first + i], notes[bar + steps[1] * Step + i], 2e-3f);
            Assert.Equal(notes[first + i], notes[bar + steps[2] * Step + i], 2e-3f);
        });
    }

    [Fact]
    public void Beats_count_to_sixteen_and_begin_anew()
    {
        using var visit = Opened();
        var beats = new List<int>();
        var music = Music(visit);
        music.StopPlaying();
        music.BeatHit.AddListener(beats.Add);
        music.StartPlaying();
        // The first beat comes with StartPlaying itself, before any time has passed, which is why
        // the listener is added while the music is stopped.
        Assert.Equal([0], beats);
        visit.Seconds(8.5);
        // Each bar gives 17 numbers, because 16 ends the bar and 0 begins the next one at the same
        // time. Two bars fill eight seconds, and the half second left over brings 0 and 1.
        Assert.Equal([.. Enumerable.Range(0, 17), .. Enumerable.Range(0, 17), 0, 1], beats);
    }

    [Fact]
    public void A_press_paints_a_note_moves_it_and_takes_it_away()
    {
        using var visit = Opened((LastPage, 1));
        var music = Music(visit);
        visit.Tap("Book");
        visit.Seconds(.5);
        Press(visit, 2, 4);
        // A row is stored as one more than its number, since 0 means no note: row 4 gives 5, and
        // row 1 below gives 2.
        Assert.Equal(5, music.sequencer.instruments[0].sequence[2]);
        Press(visit, 2, 1);             // an instrument has one note a step
        Assert.Equal((2, 1), (music.sequencer.instruments[0].sequence[2], music.ledgerController.thumbprints.Count));
        Assert.StartsWith("[[0,0,0,0],[0,0,0,0],[2,0,0,0],", Stored(visit, 1));
        visit.App.Scenes.Find<MusicUI>()!.SelectInstrument(3);
        Press(visit, 2, 0);
        Press(visit, 2, 1);             // another one's note is taken away, not painted over
        // The press on row 0 gave the third instrument its 1. The press on row 1 hit the first
        // instrument's note and removed it, while the chosen instrument kept its own.
        Assert.Equal((0, 1), (music.sequencer.instruments[0].sequence[2], music.sequencer.instruments[3].sequence[2]));
        music.ledgerController.currentBrush = MusicLedgerController.EraseAllBrush;
        // With this brush the place doesn't matter: the press is far from the note at step 2 and
        // still empties the page.
        Press(visit, 15, 4);
        Assert.Equal(Empty, Stored(visit, 1));
        Assert.Empty(music.ledgerController.thumbprints);
        Assert.Empty(visit.Complaints);
    }

    [Fact]
    public void Magic_gives_the_tune_back()
    {
        using var visit = Opened();
        var music = Music(visit);
        music.SaveSequence();
        string own = Stored(visit);
        // The fourth call brings the mode back to 0, and with it the child's own tune, which the
        // next save must store unchanged.
        Assert.Equal([1, 2, 3, 0], [music.SetMagicMode(), music.SetMagicMode(), music.SetMagicMode(), music.SetMagicMode()]);
        music.SaveSequence();
        Assert.Equal(own, Stored(visit));

        music.SetMagicMode();           // on another page, and after the room was left
        music.NextPage();
        // Turning the page while magic is on must not write the magic tune over page 0. Leaving
        // the room is the other way out, tried below by destroying the controller in the middle of
        // it.
        Assert.Equal((own, 1), (Stored(visit), music.currentPage));
        music.PreviousPage();
        music.SetMagicMode();
        music.Object.Destroy();
        visit.Step();
        Assert.Equal(own, Stored(visit));
    }

    /// <summary>
    /// The sheets are cut off, too short, or hold nothing at all. The page number 77 is out of
    /// place as well, but the one complaint allowed is about the sheet.
    /// </summary>
    [Theory]
    [InlineData("[[1,2,3],[")]
    [InlineData("[[0,0,0,0]]")]
    [InlineData("null")]
    public void A_damaged_sheet_gives_way_to_the_first_tune(string damaged)
    {
        using var visit = Opened((Sheet + 0, damaged), (LastPage, 77));
        Assert.Equal([8, 8, 11, 5], Music(visit).sequencer.instruments.Select(instrument => instrument.sequence.Count(value => value > 0)));
        Assert.Contains("damaged", Assert.Single(visit.Complaints));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(2560, 1080)]
    public void Nobody_is_lost_who_is_let_go_anywhere(int width, int height)
    {
        using var visit = Opened(width, height);
        visit.Seconds(2);
        for (int i = 0; i < 40; i++)
        {
            // Eight columns by five rows: at 1280 by 720 the pixels go from about 226 to 753
            // across and from 86 to 662 down.
            var pixel = new Vector2((i % 8 + 3) / 17f * width, (i / 8 + .6f) / 5 * height);        // between the bin and the bar
            var guest = visit.Drop("glimmer_holt.Pack1.marl", pixel);
            Assert.True(guest != null, $"gone at {pixel}");
            float floor = guest.Transform.WorldPosition.Y;
            bool stands = Array.Exists([visit["Shelf"], visit["Meadow"]], ground => MathF.Abs(floor - ground.Transform.WorldPosition.Y) < .05f);
            // A guest has to be in some slot or stand on the shelf or the meadow, within .05 of
            // its height. He is removed afterwards so that he doesn't take the place of the next
            // one.
            Assert.True(guest.InteractableController.IsInInteractable || stands, $"{pixel}: at {guest.Transform.WorldPosition}");
            StickerFactory.RemoveSticker("glimmer_holt.Pack1.marl", guest.Object);
        }
    }

    /// <summary>The view holds still in a room, so nobody could fetch back who stands beside it.</summary>
    [Fact]
    public void Whoever_is_let_go_at_the_edge_of_the_window_is_still_seen()
    {
        using var visit = Opened(1280, 720);
        visit.Seconds(2);
        var guest = visit.Drop("glimmer_holt.Pack1.marl", new Vector2(30, 600))!;
        Assert.InRange(Yard.Pixel(guest.Transform.WorldPosition).X, 0, 1280);
    }

    [Fact]
    public void Ten_visits_leave_the_castle_as_it_was()
    {
        using var visit = Visit.To("glimmer_holt.Pack1.Playsets.glimmer_holt");
        var door = visit.App.Scenes.Find<MusicRoomAddonController>()!;
        int before = 0;
        for (int i = 0; i < 10; i++)
        {
            door.OnChangeFocus();
            visit.Seconds(2.5);
            Assert.True(Music(visit).IsPlaying);
            door.OnChangeFocus();
            visit.Seconds(2.5);
            // The count is taken after the first visit and compared after the tenth, so anything
            // that a visit leaves behind would show nine times over.
            before = i == 0 ? visit.App.Scenes.Objects().Count() : before;      // the door keeps its voices
        }
        Assert.Null(visit.App.Scenes.Find<MusicController>());
        Assert.Equal(before, visit.App.Scenes.Objects().Count());
        Assert.Empty(visit.Complaints);
    }

    [Fact]
    public void Musicians_and_baubles_are_back_with_the_room()
    {
        using var visit = Opened();
        visit.Seat("Musician1/Slot");
        visit.Seat("Bauble2/Slot");
        Assert.Equal(MusicianSpot.StickerState.CHEERING, visit["Musician1/Slot"].Get<MusicianSpot>()!.state);
        visit.Seconds(3);
        Open(visit);
        visit.Seconds(1);
        Assert.All(["Musician1/Slot", "Bauble2/Slot"], slot => Assert.True(visit[slot].Get<SlotInteractable>()!.IsOccupied));
        // He cheered when he was seated by hand. Coming back with the room is not a new arrival,
        // so he must be idle.
        Assert.Equal(MusicianSpot.StickerState.IDLE, visit["Musician1/Slot"].Get<MusicianSpot>()!.state);
        Assert.Empty(visit.Complaints);
    }
}
