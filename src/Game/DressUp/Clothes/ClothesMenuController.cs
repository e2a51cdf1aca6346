namespace Orvane.DressUp;

/// <summary>
/// The dressing room: the child puts clothes on a character, colours them, and keeps the dressed character as a sticker. It is opened with a
/// <see cref="DressupMenuBroadcast"/>, which also brings the outfit back from colouring.
/// </summary>
public sealed class ClothesMenuController : MenuController, ISavesWork
{
    const string RoomPath = "Textures/Dressup/", DefaultRoom = "dressup_princess_bg";
    const string EntryLine = "AudioVO/intro_lets_dressup", ClothesLine = "AudioVO/dressup_scene_1";

    /// <summary>After so many chosen things the child is greeted anew.</summary>
    const int colourAccessCountForVO = 3;

    static readonly DressKind[] kinds = [DressKind.accessory, DressKind.shoe, DressKind.cloth, DressKind.cap];
    static readonly string[] _inactivityVOs = [EntryLine, ClothesLine];
    static int colourAccessCount = -1, colourAccessVOClip;

    public ClothesMenu_CharacterGroup characterGroup = null!;
    public ClothesMenu_Foreground foreground = null!;
    public Image background = null!;

    /// <summary>The room once more, mirrored: in a wide window the character moves towards the middle, and there is wall at its left too.</summary>
    public Image backgroundBeside = null!;
    public RectTransform characterShadow = null!;
    public StickerUnlockedMenuController stickerUnlockedOverlay = null!;

    /// <summary>The child goes back to the screen before, which is in the same scene.</summary>
    public Listeners Left { get; } = new();

    readonly Dictionary<DressKind, WornCopy> worn = [];
    DressUpCharacterVariant? dressUpCharacterVariant;
    DressupMenuBroadcast dressupMenuBroadcast = new();
    DressUpState state;

    /// <summary>What was kept last, or is being kept; null when the kept picture shows other colours.</summary>
    WornCopy[]? kept;

    /// <summary>The latest one, which may still be under way.</summary>
    Task<bool> saving = Task.FromResult(true);

    /// <summary>Done when the room is open. What a quick child asks for before that waits for it.</summary>
    Task opening = Task.CompletedTask;

    enum DressUpState
    {
        /// <summary>Until all pictures are there nothing can be kept: a sticker of a bare character would replace the child's.</summary>
        Preparing,
        Open, Saving, Leaving,
    }

    public ClothesPictures Pictures { get; } = new();

    static IAudioManagementService? AudioService => GetService<IAudioManagementService>();
    static IDialogService? Dialogs => GetService<IDialogService>();
    static MessagingManager Messages => MessagingManager.Instance;

    /// <summary>The outfit isn't the one that was kept last.</summary>
    bool IsChanged => kept?.SequenceEqual(AllWorn) != true;
    WornCopy[] AllWorn => Array.ConvertAll(kinds, Worn);

    /// <summary>The child can dress the character: all that it wore before has come.</summary>
    public bool IsOpen => state == DressUpState.Open;

    /// <summary>The child waits for its sticker, or is on its way out: nothing changes any more.</summary>
    bool IsClosing => state is DressUpState.Saving or DressUpState.Leaving;

    public WornCopy Worn(DressKind kind) => worn.GetValueOrDefault(kind, WornCopy.None);

    public override void ShowMenu(float transitionTime)
    {
        var message = MessagingManagerHelper.TryGetMessageAndClear<DressupMenuBroadcast>(DressupMenuBroadcast.channel);
        var menu = OrvaneDataService.Instance.GetAllDressUpMenuData();
        dressUpCharacterVariant = message == null ? null : menu.ElementAtOrDefault(message.CharacterVariantIndex)?.dressUpCharacterVariant;
        base.ShowMenu(transitionTime);
        if (dressUpCharacterVariant != null)
        {
            Init(dressUpCharacterVariant, message!);
        }
        else if (message != null)
        {
            Log.Error(DressUpSelectMenuController.NoBody);
        }
        Inactivity.Instance.ResetInactivityTimer();
        Inactivity.Instance.AddInactivityEvent(PlayInactivityVO, Inactivity.InactivityType.VO);
        SystemSFX.Dressup_Clothes_Select_Open.Play();
        if (colourAccessCount is -1 or >= colourAccessCountForVO)
        {
            colourAccessCount = 0;
            AudioService?.PlaySystemVO(EntryLine);
        }
    }

    /// <summary>Also for whoever shows the room without a message.</summary>
    public void Init(DressUpCharacterVariant variant, DressupMenuBroadcast message)
    {
        (dressUpCharacterVariant, dressupMenuBroadcast, state) = (variant, message, DressUpState.Preparing);
        backgroundBeside.Texture = background.Texture = App.Assets.Load<Texture>(RoomPath + variant.BackgroundImageName)
            ?? App.Assets.Load<Texture>(RoomPath + DefaultRoom);
        characterShadow.Scale = variant.ShadowSize;
        characterShadow.AnchoredPosition = variant.ShadowPositionOffset;
        GetService<AnalyticsService>()?.Send("dressup_enter", "character_name", variant.name);
        stickerUnlockedOverlay.DisplayOnlyDoneButton();
        Pictures.Clear();
        characterGroup.InitBodyImage(variant);
        foreach (var kind in kinds)
        {
            worn[kind] = message[kind] is { IsWorn: true } copy && copy.Item < variant.ItemsOf(kind).Count ? copy : WornCopy.None;
            characterGroup.SetupDress(kind, worn[kind]);
        }
        foreground.Init(variant, (DressKind)message.kind);
        kept = OutfitSaver.IsKept(characterGroup) ? AllWorn : null;
        opening = Open(message);
    }

    async Task Open(DressupMenuBroadcast message)
    {
        try
        {
            await characterGroup.Loading;
        }
        catch (Exception error)
        {
            Log.Exception(error, "waitLayoutAsync Exception: " + error.Message);
            return;     // nothing can be kept, but the child gets out
        }
        if (dressupMenuBroadcast == message && state == DressUpState.Preparing)
        {
            state = DressUpState.Open;
            characterGroup.InviteToColour();
        }
    }

    public override void LogScreenView() =>
        GetService<AnalyticsService>()?.LogScreenView(screenViewName + dressUpCharacterVariant?.characterName, screenViewClass);

    public override void HideMenu(float transitionTime)
    {
        Inactivity.Instance.RemoveInactivityEvent(PlayInactivityVO, Inactivity.InactivityType.VO);
        foreground.Clear();
        base.HideMenu(transitionTime);
    }

    public override bool CanGoBack => !IsClosing && base.CanGoBack;

    public override void BackButton() => OnBackButton();

    /// <summary>A card was tapped, or dropped on the character.</summary>
    public void OnItemChosen(DressKind kind, WornCopy copy)
    {
        colourAccessCount++;
        SystemSFX.Dressup_Clothes_Select_Item.Play();
        Wear(kind, copy);
        characterGroup.InviteToColour(kind);
    }

    public void OnRemoveItem(DressKind kind) => Wear(kind, WornCopy.None);

    public void OnKindListed(DressKind kind)
    {
        if (kind == DressKind.cloth && AudioService is { IsVOPlaying: false })
        {
            AudioService.PlaySystemVO(ClothesLine);
        }
    }

    public void OnPaintCharacter()
    {
        SystemSFX.UI_Select_Item.Play();
        if (dressUpCharacterVariant != null)
        {
            GoColouring(new ColoringNavigationBroadcast { stickerID = dressUpCharacterVariant.ColoringImagePath, isDressUp = true, dressIndex = -1 },
                foreground.currentKind);
        }
    }

    public void OnEditClothes(DressUpImage item, DressKind kind, WornCopy copy)
    {
        SystemSFX.Dressup_Clothes_Edit_Item.Play();
        GoColouring(new ColoringNavigationBroadcast
        {
            stickerID = item.ColoringImagePath,
            isDressUp = true,
            dressIndex = copy.Copy,
            range = item.range,
            overrideCamera = item.coloringZoomData is { IsSet: true },
            overrideCameraPosition = item.coloringZoomData?.zoomPos ?? default,
            overrideCameraZoom = item.coloringZoomData?.zoomScale ?? 0,
        }, kind);
    }

    /// <summary>Keeps the dressed character and celebrates it.</summary>
    public async void OnOkButton()
    {
        await opening;
        if (!IsActive || state != DressUpState.Open)
        {
            return;
        }
        Dialogs?.ShowLoadingOverlay(LocalisedTexts.Messages.ms_info_processing);
        bool saved = await SaveOrTell();
        Dialogs?.HideLoadingOverlay();
        if (saved && IsAlive)
        {
            stickerUnlockedOverlay.ShowMenu(0);
            stickerUnlockedOverlay.SetMesh(DressupManifest.getManifestKeyByString(dressUpCharacterVariant!.ColoringImagePath, 0), colored: true);
        }
    }

    /// <summary>Leaves with the outfit kept. One that can't be kept stays open and says so; the next time the child gets out without it.</summary>
    public async void OnBackButton()
    {
        if (IsClosing)
        {
            return;
        }
        colourAccessCount = -1;
        SystemSFX.UI_Button_Press.Play();
        if (IsChanged)
        {
            await opening;
        }
        if (!IsActive || IsClosing)
        {
            return;
        }
        if (state == DressUpState.Preparing || !IsChanged || await SaveOrTell())
        {
            Leave();
        }
    }

    /// <summary>The reward has been seen.</summary>
    public void OnSticerMenuDone() => Leave();

    public void OnPlaysetMenu()
    {
        state = DressUpState.Leaving;
        MessagingManager.Instance.ClearChannel(MenuStateBroadcast.channel);        // there lies the way back
        WayHome.Open(UIMenuStates.MenuState.MainPlaysetSelectMenu);
    }

    public async Task<bool> SaveWork(bool leaves) => state == DressUpState.Open && IsChanged ? await Save(stays: !leaves)
        : await saving || await App.Files.Stands(OrvaneDataService.DressupManifestPath);        // what found no room at first may stand by now

    protected override void OnDeactivate()
    {
        Inactivity.Instance.RemoveInactivityEvent(PlayInactivityVO, Inactivity.InactivityType.VO);
        characterGroup.Clear();
        Pictures.Clear();
    }

    protected override void OnTeardown() => Pictures.Dispose();

    void PlayInactivityVO()
    {
        if (stickerUnlockedOverlay.IsActive)
        {
            return;         // the child is looking at its sticker
        }
        if (IsOpen)
        {
            characterGroup.InviteToColour();
        }
        colourAccessVOClip = (colourAccessVOClip + 1) % _inactivityVOs.Length;
        AudioService?.PlaySystemVO(_inactivityVOs[colourAccessVOClip]);
    }

    void Wear(DressKind kind, WornCopy copy)
    {
        if (IsClosing || Worn(kind) == copy)
        {
            return;
        }
        worn[kind] = copy;
        characterGroup.SetupDress(kind, copy);
        foreground.ShowChosen();
    }

    /// <summary>For a child that waits: the outfit doesn't change meanwhile.</summary>
    async Task<bool> SaveOrTell()
    {
        state = DressUpState.Saving;
        bool saved = await Save(stays: true);
        if (state == DressUpState.Saving)
        {
            state = DressUpState.Open;
        }
        if (!saved)
        {
            SaveTrouble.Tell();
        }
        return saved;
    }

    /// <param name="stays">The character stays until it is kept. Then no frame waits for what workers unpack, in the size that a sticker has.</param>
    Task<bool> Save(bool stays) => saving = KeepOutfit(stays);

    /// <returns>Whether it stands on the disk. If not, it is written as soon as there is room.</returns>
    async Task<bool> KeepOutfit(bool stays)
    {
        try
        {
            await characterGroup.Loading;
            var unpacking = characterGroup.Unpack();
            if (stays)
            {
                await unpacking;
            }
            kept = AllWorn;
            return await OutfitSaver.Save(characterGroup);
        }
        catch (Exception error)
        {
            Log.Exception(error, "ClothesMenuController::KeepOutfit - the outfit could not be drawn");
            kept = AllWorn;         // nor will it the next time, and the child has to get out
            return false;
        }
    }

    void Leave()
    {
        state = DressUpState.Leaving;
        if (MessagingManagerHelper.TryGetMessageAndClear<SceneNavigationBroadcast>(SceneNavigationBroadcast.channel) is { fromScene: var scene })
        {
            GetService<UIManagerService>()?.Show(scene, UITransition.DefaultCrossFade);
        }
        else
        {
            CallLater(Left.Call, 0);        // whoever has shown us in this very step doesn't listen yet
        }
    }

    /// <summary>Colouring comes back here first, and finds the ways back of those before us behind that.</summary>
    async void GoColouring(ColoringNavigationBroadcast page, DressKind kind)
    {
        await opening;
        await characterGroup.Loading;
        if (!IsActive || state != DressUpState.Open)
        {
            return;
        }
        if (IsChanged)
        {
            SaveTrouble.TellUnless(Save(stays: false));         // the pictures are taken at once, and written while the curtain falls
        }
        state = DressUpState.Leaving;
        var waysBack = new List<SceneNavigationBroadcast> { new() { fromScene = SceneNavigationBroadcast.ExitToDressupMenu } };
        while (Messages.HasQueueItems(SceneNavigationBroadcast.channel))
        {
            waysBack.Add(MessagingManagerHelper.DequeueMessage<SceneNavigationBroadcast>(SceneNavigationBroadcast.channel)!);
        }
        waysBack.ForEach(way => Messages.QueueMessage(SceneNavigationBroadcast.channel, way));
        page.stickerColoringVO = OrvaneDataService.Instance.GetStickerData(page.stickerID)?.ColoringVOPath ?? "";
        dressupMenuBroadcast.kind = (int)kind;
        foreach (var other in kinds)
        {
            dressupMenuBroadcast[other] = Worn(other);
        }
        Messages.QueueMessage(DressupMenuBroadcast.channel, dressupMenuBroadcast);
        Messages.QueueMessage(ColoringNavigationBroadcast.channel, page);
        AudioService?.PlayMusic(WayToColouring.Music);
        GetService<UIManagerService>()?.Show(SceneNames.Painting, UITransition.DefaultCrossFade);
    }
}
