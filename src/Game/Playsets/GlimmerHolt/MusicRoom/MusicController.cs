namespace Orvane.Playset.Glimmerholt.MusicRoom;

/// <summary>
/// The music room. It plays the child's sheet over and over, one bar of sixteen steps, and keeps five sheets. Every change is stored at once.
/// </summary>
public sealed class MusicController : Component
{
    const int MagicTricks = 3;

    /// <summary>What is on the sheets before the child has painted: a tune on the first, nothing on the others.</summary>
    static readonly string[] templateCompositions =
    [
        "[[0,1,2,0],[0,0,1,4],[2,0,3,0],[0,5,0,0],[3,1,0,0],[0,0,2,5],[0,0,3,0],[1,0,4,0],[4,5,1,0],[2,0,0,0],[1,0,0,4],[4,2,0,0],[0,0,1,5],[0,1,2,3],[5,2,3,0],[0,1,4,0]]",
        .. Enumerable.Repeat(MusicSheetText.Write(new int[Instrument.sequenceLength, MusicSequencer.instrumentCount]), 4),
    ];

    /// <summary>A beat has four steps.</summary>
    public float BPM = 60;

    /// <summary>One for each instrument.</summary>
    public AudioMixerGroup[] instrumentMixers = [];
    public MusicMenu musicMenu = null!;

    /// <summary>Where the notes are painted.</summary>
    public RectTransform ledgerArea = null!;
    public MusicInstrumentSwapper stickerInstrumentSwapper = null!;
    public AudioSourceManager sourceManager = null!;
    public Playhead playhead = null!;
    public TappableInstrumentController tappableInstrumentController = null!;

    readonly EventSlot<int> beatHit = new(), changedPage = new();
    readonly EventSlot startedPlaying = new(), stoppedPlaying = new();
    int timesMagicPressed;
    bool isLoaded;
    MusicPerRegion? musicOutside;

    /// <summary>Of a parade that goes on outside.</summary>
    AudioSource? march;

    public MusicSequencer sequencer { get; } = new();
    public MusicLedgerController ledgerController { get; private set; } = null!;
    public double playStartTime { get; private set; }

    /// <summary>Seconds of a bar.</summary>
    public double songLength { get; private set; }
    public int currentPage { get; private set; }
    public bool IsPlaying { get; private set; }

    /// <summary>The sheet is shuffled. The child's own one is stored and comes back.</summary>
    public bool MagicMode { get; private set; }

    /// <summary>Comes when the step is heard: 0 to 15, and 16 at the end of the bar.</summary>
    public IEventRegister<int> BeatHit => beatHit;
    public IEventRegister<int> ChangedPage => changedPage;
    public IEventRegister StartedPlaying => startedPlaying;
    public IEventRegister StoppedPlaying => stoppedPlaying;

    string SheetKey => $"{SettingsStoreKeys.PlaysetGlimmerholtMusicSheet}.page{currentPage}";

    public void PlayOrStop()
    {
        if (IsPlaying)
        {
            StopPlaying();
        }
        else
        {
            StartPlaying();
        }
    }

    public void StartPlaying()
    {
        IsPlaying = true;
        RegenerateClips();
        RestartMeasure(App.Audio.Time);
        sequencer.PlayAll();
        playhead.Play();
        OnBeatHit();
        startedPlaying.Trigger();
    }

    public void StopPlaying()
    {
        IsPlaying = false;
        sourceManager.Stop();
        sequencer.PauseAll();
        RegenerateClips();
        playhead.Pause();
        stoppedPlaying.Trigger();
    }

    public void NextPage() => ChangePage(currentPage + 1, saveCurrentSequence: true);
    public void PreviousPage() => ChangePage(currentPage - 1, saveCurrentSequence: true);

    /// <summary>Does nothing when there is no such page.</summary>
    public void ChangePage(int page, bool saveCurrentSequence)
    {
        if (musicMenu.GetPage(page) is not { } next)
        {
            return;
        }
        bool wasPlaying = IsPlaying;
        if (wasPlaying)
        {
            StopPlaying();
        }
        if (MagicMode)
        {
            EndMagic();
        }
        if (saveCurrentSequence)
        {
            SaveSequence();
        }
        currentPage = page;
        for (int slot = 0; slot < MusicSequencer.instrumentCount; slot++)
        {
            sequencer.InitializeInstrument(slot, next.instruments[slot]);
        }
        LoadSequence();
        ShowSheet();
        stickerInstrumentSwapper.Show2DInstruments(page);
        changedPage.Trigger(page);
        App.Settings.Set(SettingsStoreKeys.PlaysetGlimmerholtMusicSheetLastPage, page);
        if (wasPlaying)
        {
            StartPlaying();
        }
    }

    /// <summary>Shuffles the notes three times; the fourth time the child's own sheet is back.</summary>
    /// <returns>How often it was shuffled.</returns>
    public int SetMagicMode()
    {
        if (!MagicMode)
        {
            SaveSequence();
            MagicMode = true;
        }
        if (timesMagicPressed < MagicTricks)
        {
            timesMagicPressed++;
            sequencer.RandomizeNotes();
        }
        else
        {
            EndMagic();
        }
        ShowSheet();
        return timesMagicPressed;
    }

    public void SaveSequence()
    {
        string sheet = MusicSheetText.Write(sequencer.AllSequences());
        Log.Detail("MusicSequencer::SaveCurrentSequence::" + sheet);
        App.Settings.Set(SheetKey, sheet);
    }

    public void LoadSequence()
    {
        sequencer.LoadSequence(StoredSheet() ?? MusicSheetText.Read(templateCompositions[currentPage]));
        isLoaded = true;
    }

    /// <summary>Gives all voices the notes of the sheet, and the props new ones.</summary>
    public void RegenerateClips()
    {
        foreach (var instrument in sequencer.instruments)
        {
            for (int step = 0; step < Instrument.sequenceLength; step++)
            {
                RefreshSource(step, instrument.sequence[step], instrument.instrumentSlot, previewNote: false);
            }
        }
        tappableInstrumentController.InitializeAudioSources(sequencer.currentScale);
    }

    /// <summary>Lets an instrument be heard, with the middle one of its notes.</summary>
    public void PreviewInstrument(int slot) =>
        sourceManager.Preview(sequencer.instruments[slot].noteClips[Instrument.sequenceHeight / 2], instrumentMixers[slot]);

    public void RefreshSource(int step, int value, int slot, bool previewNote) =>
        sourceManager.SetClip(step, slot, sequencer.instruments[slot].ReturnClipAtPos(step, value), instrumentMixers[slot], previewNote);

    protected override void OnCreate()
    {
        float stepLength = 60 / (BPM * 4);
        songLength = stepLength * Instrument.sequenceLength;
        sourceManager.measureLength = stepLength;
        sequencer.InitializeInstruments();
        sequencer.SequenceUpdated.AddListener(OnUpdatedSequence);
        ledgerController = new MusicLedgerController(sequencer, ledgerArea);
        ledgerController.ErasedAll.AddListener(OnErasedAll);
        GetService<IInputGestureService>()?.Pressed.AddListener(ledgerController.OnLedgerPressed);
    }

    protected override void OnBegin() => StartRoutine(Open());

    protected override void OnTick()
    {
        if (!IsPlaying)
        {
            return;
        }
        // what moves with the music waits for its sound
        if ((App.Audio.Time - AudioSourceManager.bufferTime - playStartTime) / songLength > sequencer.step / (double)Instrument.sequenceLength)
        {
            OnBeatHit();
        }
        if (App.Audio.Time > playStartTime + songLength)
        {
            // at a quick beat the last one still waits for its sound
            for (sequencer.step = Math.Max(sequencer.step, Instrument.sequenceLength - 1); sequencer.step != 0;)
            {
                OnBeatHit();
            }
            RestartMeasure(playStartTime + Math.Floor((App.Audio.Time - playStartTime) / songLength) * songLength);
        }
    }

    protected override void OnTeardown()
    {
        musicOutside?.MuteSong(false, this);
        march?.Mute = false;
        GetService<IInputGestureService>()?.Pressed.RemoveListener(ledgerController.OnLedgerPressed);
        if (isLoaded && !MagicMode)
        {
            SaveSequence();
        }
    }

    IEnumerator Open()
    {
        musicOutside = App.Scenes.Find<MusicPerRegion>();
        musicOutside?.MuteSong(true, this);
        march = GetService<IAudioManagementService>()?.GetCurrentPersistentSource();
        march?.Mute = true;
        yield return null;
        int last = App.Settings.GetInt(SettingsStoreKeys.PlaysetGlimmerholtMusicSheetLastPage);
        ChangePage(musicMenu.GetPage(last) == null ? 0 : last, saveCurrentSequence: false);
        yield return null;
        StartPlaying();
    }

    /// <param name="start">Exactly one bar after the last one, even if this step comes late.</param>
    void RestartMeasure(double start)
    {
        playStartTime = start;
        playhead.Restart(start, start + songLength);
        sequencer.step = 0;
        sourceManager.Play(start);
    }

    /// <summary>The seventeenth beat only ends the bar. Without it the first one would come twice.</summary>
    void OnBeatHit()
    {
        beatHit.Trigger(sequencer.step);
        sequencer.step = (sequencer.step + 1) % (Instrument.sequenceLength + 1);
    }

    void OnUpdatedSequence(int step, int slot)
    {
        RefreshSource(step, sequencer.instruments[slot].sequence[step], slot, previewNote: true);
        if (!MagicMode)
        {
            SaveSequence();
        }
    }

    void OnErasedAll()
    {
        RegenerateClips();
        if (!MagicMode)
        {
            SaveSequence();
        }
    }

    void EndMagic()
    {
        timesMagicPressed = 0;
        LoadSequence();
        MagicMode = false;
        RegenerateClips();
    }

    void ShowSheet()
    {
        ledgerController.ClearThumbprints();
        ledgerController.GenerateAllThumbprints();
    }

    /// <returns>Null when there is none, or none that can be read.</returns>
    int[,]? StoredSheet()
    {
        if (!App.Settings.Has(SheetKey))
        {
            return null;
        }
        try
        {
            return MusicSheetText.Read(App.Settings.GetText(SheetKey));
        }
        catch (FormatException error)
        {
            Log.Warning($"MusicController::LoadSequence - the sheet of page {currentPage} is damaged, its first tune is back: {error.Message}");
            return null;
        }
    }
}
