/*
 * Shows one announcement as a card in a ScrollableList. SetAnnouncement fills it, picks the button
 * and starts loading the picture; the list then calls FocusUpdate as it moves, which resizes the
 * picture and raises OnFocus. Both buttons lead to Open, which hands the announcement to the host.
 */
namespace Wrenfield.AnnouncementsUI;

/// <summary>A picture of the list. In the middle it grows until it fills its frame.</summary>
public sealed class AnnouncementPanelElement : Component, IScrollableListElement
{
    /// <summary>Share from which it counts as the one in the middle.</summary>
    const float Focused = .9f;

    public Image image = null!;
    public RectTransform imageArea = null!;
    public SceneObject loadingAnimation = null!, error = null!;
    public Button playButton = null!, lockedButton = null!;

    Vector2 minAnchor, maxAnchor;
    /// <summary>
    /// Starts outside the range of 0 to 1, so that the first FocusUpdate is never skipped, not even
    /// with 0.
    /// </summary>
    float lastFocus = -1;
    IAnnouncement? currentAnnouncement;
    IHostAppInterface? hostAppInterface;

    public event Action<bool> OnFocus = _ => { };

    public void SetAnnouncement(IAnnouncement announcement, IHostAppInterface hostAppInterface,
        IIconTextureDownloadService<IRemoteIconSet> iconDownloadService)
    {
        (currentAnnouncement, this.hostAppInterface) = (announcement, hostAppInterface);
        // Without a content id the status is null, which equals neither value below, so both
        // buttons stay hidden, as they do for Unavailable.
        ContentStatus? status = announcement.RelatedContentId == "" ? null : hostAppInterface.GetContentStatus(announcement.RelatedContentId);
        playButton.Object.ActiveSelf = status == ContentStatus.Available;
        lockedButton.Object.ActiveSelf = status == ContentStatus.Locked;
        StartRoutine(Load(iconDownloadService.GetIconTexture(announcement.PrimaryImageSet, preferSmallerVersion: false)));
    }

    public void FocusUpdate(float percent)
    {
        if (percent == lastFocus)
        {
            return;
        }
        // OnFocus is raised only when the share crosses the threshold: .85 to .95 raises true, .95
        // to 1 raises nothing.
        bool was = lastFocus >= Focused, isNow = percent >= Focused;
        lastFocus = percent;
        if (was != isNow)
        {
            OnFocus(isNow);
        }
        float share = Math.Clamp(percent, 0, 1);
        // The anchors run from those kept in OnCreate to the corners of the parent: a lower anchor
        // of .2 is at .1 when the share is .5.
        imageArea.AnchorMin = Vector2.Lerp(minAnchor, Vector2.Zero, share);
        imageArea.AnchorMax = Vector2.Lerp(maxAnchor, Vector2.One, share);
    }

    protected override void OnCreate()
    {
        (minAnchor, maxAnchor) = (imageArea.AnchorMin, imageArea.AnchorMax);
        playButton.Clicked.Add(Open);
        lockedButton.Clicked.Add(Open);
    }

    void Open()
    {
        if (currentAnnouncement != null)
        {
            hostAppInterface?.AnnouncementClicked(currentAnnouncement);
        }
    }

    IEnumerator Load(ITextureDownloadRequest request)
    {
        // The wait can end without a picture; the lines below then show the error instead.
        yield return request.StepUntil(() => request.Texture != null);
        loadingAnimation.ActiveSelf = false;
        image.Texture = request.Texture;
        image.Enabled = request.Texture != null;        // it would cover what says that there is none
        error.ActiveSelf = request.Texture == null;
    }
}
