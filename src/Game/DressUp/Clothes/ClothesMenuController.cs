namespace Orvane.DressUp;

/// <summary>
/// The dressing room: the child puts clothes on a character, colours them, and keeps the dressed character as a sticker. It is opened with a
/// <see cref="DressupMenuBroadcast"/>, which also brings the outfit back from colouring.
/// </summary>
public sealed class ClothesMenuController : MenuController, ISavesWork
{
    const string RoomPath = "Textures/Dressup/", DefaultRoom = "dressup_princess_bg";

    static readonly DressKind[] kinds = [DressKind.accessory, DressKind.shoe, DressKind.cloth, DressKind.cap];

    public ClothesMenu_CharacterGroup characterGroup = null!;
    public ClothesMenu_Foreground foreground = null!;
    public Image background = null!;

    /// <summary>The room once more, mirrored: in a wide window the character moves towards the middle, and there is wall at its left too.</summary>
    public Image backgroundBeside = null!;
    public RectTransform characterShadow = null!;
    public StickerUnlockedMenuController stickerUnlockedOverlay = null!;

    /// <summary>The child goes back to the screen before, which is in the same scene.</summary>
    public Listeners Left { get; } = new();

    DressUpCharacterVariant? dressUpCharacterVariant;
    DressupMenuBroadcast dressupMenuBroadcast = new();
    OutfitSaver outfit = null!;
    DressUpState state;

    /// <summary>Done when the room is open. What a quick child asks for before that waits for it.</summary>
    Task opening = Task.CompletedTask;

    enum DressUpState
    {
        /// <summary>Until all pictures are there nothing can be kept: a sticker of a bare character would replace the child's.</summary>
        Preparing,
        Open, Saving, Leaving,
    }

    public ClothesPictures Pictures { get; } = new();

    /// <summary>The child can dress the character: all that it wore before has come.</summary>
    public bool IsOpen => state == DressUpState.Open;

    /// <summary>The child waits for its sticker, or is on its way out: nothing changes any more.</summary>
    bool IsClosing => state is DressUpState.Saving or DressUpState.Leaving;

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
        DressingRoomVoice.PlayEntryVO();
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
            characterGroup.SetupDress(kind, message[kind]);
        }
        foreground.Init(variant, (DressKind)message.kind);
        outfit.Begin();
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
        DressingRoomVoice.CountThing();
        SystemSFX.Dressup_Clothes_Select_Item.Play();
        Wear(kind, copy);
        characterGroup.InviteToColour(kind);
    }

    public void OnRemoveItem(DressKind kind) => Wear(kind, WornCopy.None);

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

    /// <summary>Keeps the dressed character and celebrates it. The child sees at once that it was heard: a busy machine takes seconds.</summary>
    public async void OnOkButton()
    {
        if (IsClosing)
        {
            return;
        }
        bool saved = await GetService<IDialogService>().ShowWhile(async () =>
        {
            await opening;
            return IsActive && IsOpen && await SaveOrTell();
        });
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
        DressingRoomVoice.Forget();
        SystemSFX.UI_Button_Press.Play();
        bool leaves = !outfit.IsChanged ? IsActive : await GetService<IDialogService>().ShowWhile(async () =>
        {
            await opening;
            return IsActive && !IsClosing && (state == DressUpState.Preparing || !outfit.IsChanged || await SaveOrTell());
        });
        if (leaves)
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

    public Task<bool> SaveWork(bool leaves) => state == DressUpState.Open && outfit.IsChanged ? outfit.Save(stays: !leaves) : outfit.IsSaved();

    protected override void OnCreate() => outfit = new OutfitSaver(characterGroup);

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
        DressingRoomVoice.Remind();
    }

    void Wear(DressKind kind, WornCopy copy)
    {
        if (!IsClosing && characterGroup.GetCharacterNode(kind).Copy != copy)
        {
            characterGroup.SetupDress(kind, copy);
            foreground.ShowChosen();
        }
    }

    /// <summary>For a child that waits: the outfit doesn't change meanwhile.</summary>
    async Task<bool> SaveOrTell()
    {
        state = DressUpState.Saving;
        bool saved = await outfit.Save(stays: true);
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

    /// <param name="kind">What is listed when the child comes back.</param>
    async void GoColouring(ColoringNavigationBroadcast page, DressKind kind)
    {
        await opening;
        await characterGroup.Loading;
        if (!IsActive || state != DressUpState.Open)
        {
            return;
        }
        if (outfit.IsChanged)
        {
            SaveTrouble.TellUnless(outfit.Save(stays: false));         // the pictures are taken at once, and written while the curtain falls
        }
        state = DressUpState.Leaving;
        dressupMenuBroadcast.kind = (int)kind;
        foreach (var other in kinds)
        {
            dressupMenuBroadcast[other] = characterGroup.GetCharacterNode(other).Copy;
        }
        WayToColouring.OpenClothes(page, dressupMenuBroadcast);
    }
}
