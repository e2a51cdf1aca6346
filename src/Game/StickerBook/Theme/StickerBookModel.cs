namespace StickerBook;

/// <summary>The theme that is open: its rooms, its looks and its sounds. It sits on the theme's template.</summary>
public sealed class StickerBookModel : Component
{
    const float ZoomFade = .5f, ZoomVolume = .6f, MusicFade = 1;

    /// <summary>The theme's id in the catalogue.</summary>
    public string themeName = "";
    public AudioSourceAsset audioSourceAssetSFX = null!;
    public AudioSource backgroundAudio = null!;
    public AudioSource cameraZoomAudio = null!;
    public BundleDownloadController m_downloadController = null!;

    public Texture? roomSideMenuBackgroundImage;
    public Texture? roomSideMenuSelectedCategoryImage;
    public Texture? roomFrameImage;
    public Texture? roomWallImage;
    public Texture? galleryBackgroundImage;

    /// <summary>What springs up where the child taps.</summary>
    public Template[] OnTapCastleParticles = [];
    public Template[] OnTapRoomParticles = [];
    public Template? completedRoomCelebration;

    StickerRoomRawData? selectedRoomData;

    public StickerBookRawData rawData { get; private set; } = null!;

    /// <summary>Without those that a newer pack has no more. While there is no pack all of them are still to come.</summary>
    public List<StickerRoomRawData> roomDatas =>
        rawData.stickerRoomRawDatas.FindAll(room => Has(room.roomName, "background")) is { Count: > 0 } here ? here : rawData.stickerRoomRawDatas;

    /// <summary>The theme without what all of them begin with, for analytics.</summary>
    public string ShortName => themeName.Replace("decorate_", "");

    /// <summary>Has all rooms of the theme.</summary>
    public string bundleName => themeName;
    public bool HasRooms => GetService<IAssetManager>()?.IsAssetBundleAvailable(bundleName) == true;

    /// <summary>The room that is open, or was chosen last.</summary>
    public StickerRoomRawData? GetSelectedRoomData() => selectedRoomData;

    public StickerRoomRawData? RoomOf(string roomName) => roomDatas.Find(room => room.roomName == roomName);

    /// <summary>Those that the child has opened.</summary>
    public List<StickerRoomRawData> GetPlayedRooms() => roomDatas.FindAll(room => room.wasPlayed);

    public void SetSelectedRoomData(string roomName) => selectedRoomData = RoomOf(roomName);

    /// <summary>The child wants to see a room that isn't here yet. Whatever stands in its way is said.</summary>
    public void DownloadAssetBundle() => m_downloadController.Download(bundleName, null, (_, error) => Log.Detail("Error on download " + error));

    /// <summary>A picture of a room: "background", "closeup", "icon" or one of its stickers.</summary>
    public Texture? PictureOf(string roomName, string picture) => App.Assets.Load<Texture>(PathOf(roomName, picture));

    /// <summary>While the child looks through the window, the room's pictures go to the GPU one by one. Otherwise it stutters as it opens.</summary>
    public IEnumerator PrepareRoom(StickerRoomRawData room)
    {
        foreach (string picture in GetStickers(room).Select(sticker => sticker.stickerPair.name).Prepend("background"))
        {
            var loading = App.Assets.LoadLater<Texture>(PathOf(room.roomName, picture));
            yield return loading;
            loading.Result?.Bind(App.Gpu);
        }
    }

    public Texture? GetStickerSprite(StickerItemData sticker) => PictureOf(sticker.roomName, sticker.stickerPair.name);

    /// <summary>Without those that a newer pack has no more. They keep their place in the room's list, and their hearts.</summary>
    public List<StickerItemData> GetStickers(StickerRoomRawData room) =>
        [.. room.stickerPairList.Select((sticker, i) => new StickerItemData(sticker, room.roomName, i))
            .Where(sticker => Has(room.roomName, sticker.stickerPair.name))];

    /// <summary>Those of rooms that the child has not opened yet stay a surprise.</summary>
    public List<StickerItemData> GetFavouriteStickers() =>
        [.. GetPlayedRooms().SelectMany(GetStickers).Where(sticker => sticker.stickerPair.isFavourite)];

    public void SetStickerFavourite(StickerItemData sticker, bool isFavourite) =>
        OrvaneDataService.Instance.SetStickerbookFavourites(sticker.stickerIndex, isFavourite, sticker.roomName, themeName);

    public void SetRoomPlayed() => OrvaneDataService.Instance.SetStickerbookRoomHasPlayed(selectedRoomData!.roomName, themeName);

    /// <summary>The child has seen the whole way to the castle once, and may shorten it from now on.</summary>
    public void SetFirstTimeState() => OrvaneDataService.Instance.SetCastleAccessed(themeName);

    /// <returns>The voice's name, by which it can be stopped.</returns>
    public string PlaySFX(DecorateSFX decorateSFX) => audioSourceAssetSFX.Play(decorateSFX.ToString());

    public void StopSFX(string voice) => audioSourceAssetSFX.Stop(voice);
    public void StopAllSFX() => audioSourceAssetSFX.StopAllInstances();

    public void PlayCastleCameraZoomAudio(bool play)
    {
        App.Tweens.Kill(cameraZoomAudio);
        if (play)
        {
            cameraZoomAudio.Volume = 0;
            cameraZoomAudio.Play();
        }
        Tween.To(cameraZoomAudio, () => cameraZoomAudio.Volume, v => cameraZoomAudio.Volume = v, play ? ZoomVolume : 0, ZoomFade).Then(() =>
        {
            if (!play)
            {
                cameraZoomAudio.Stop();
            }
        });
    }

    public string GetMusicChannel() => rawData.randomMusicChannelList.Pick() ?? "";

    public void PlayCastleBackgroundAudio() => PlayBackgroundAudio(GetMusicChannel());

    /// <summary>A room without a song of its own keeps the one that plays.</summary>
    public void PlayRoomBackgroundAudio(string roomName) => PlayBackgroundAudio("rooms/" + roomName);

    protected override void OnCreate() => rawData = OrvaneDataService.Instance.GetStickerBookData(themeName)!;

    string PathOf(string roomName, string picture) => $"Pictures/{themeName}/{roomName}/{picture}";
    bool Has(string roomName, string picture) => App.Assets.Exists<Texture>(PathOf(roomName, picture));

    void PlayBackgroundAudio(string name)
    {
        if (App.Assets.Find<AudioClip>($"Audio/{themeName}/{name}") is not { } song || song == backgroundAudio.Clip)
        {
            return;
        }
        App.Tweens.Kill(backgroundAudio);
        Fade(0).Then(() =>
        {
            backgroundAudio.Clip = song;
            backgroundAudio.Play();
            Fade(1);
        });

        Tween Fade(float volume) =>
            Tween.To(backgroundAudio, () => backgroundAudio.Volume,
                v => backgroundAudio.Volume = v, volume, backgroundAudio.IsPlaying ? MusicFade : 0);
    }
}
