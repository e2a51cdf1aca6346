namespace StickerBook;

/// <summary>A room of the castle as one sees it from outside.</summary>
public sealed class RoomButton : Component
{
    /// <summary>Pulses with those of the other rooms.</summary>
    public Image m_roomImage = null!;
    public SceneObject m_selectedGlowImage = null!;

    /// <summary>The tissue before the window, which draws up while the room comes.</summary>
    public BundleDownloadListener bundleDownloadListener = null!;
    public string RoomName = "";

    public Action<RoomButton>? onButtonClickAction { get; set; }

    public void SetData(string bundleName)
    {
        bundleDownloadListener.Object.ActiveSelf = true;
        bundleDownloadListener.ListenerStart([bundleName]);
    }

    public void OnButtonClick() => onButtonClickAction?.Invoke(this);

    public void SetSelectState(bool isOn) => m_selectedGlowImage.ActiveSelf = isOn;

    protected override void OnActivate() =>
        MessagingManager.Instance.RegisterEvent(StickerBookEvents.ChannelName, StickerBookEvents.SharedRoomColor, SetColor);
    protected override void OnDeactivate() =>
        MessagingManager.Instance.UnregisterEvent(StickerBookEvents.ChannelName, StickerBookEvents.SharedRoomColor, SetColor);

    void SetColor(SimpleEvent? message) =>
        m_roomImage.Color = bundleDownloadListener.needDownload ? Color.White : ((StickerBookEvents)message!).colorValue;
}
