/*
 * Chooses one announcement, loads its side picture and plays the card's entrance. ResetPanel hides
 * the card and can start Choose, which goes on to LoadAndDisplay; EnableDisplay says that the
 * screen is ready. The card appears only when both the picture and canDisplay are there, so
 * whichever comes last calls Display. EnableDisplay has to follow ResetPanel, which takes the
 * permission back.
 */
namespace Wrenfield.AnnouncementsUI;

/// <summary>A postcard on the first screen: the most important piece of news that is new here, or one of the others by chance.</summary>
public sealed class AnnouncementsSidePanel : Component
{
    public AnnouncementsViewController viewController = null!;
    public Image image = null!;
    public Text headline = null!;
    public SceneObject loadingAnimation = null!, error = null!;
    public Animator animator = null!;

    IAnnouncement? toDisplay;

    /// <summary>The screen has opened, and the card may come.</summary>
    bool canDisplay;

    IHostAppInterface Host => viewController.HostAppInterface;

    public void Hide()
    {
        PutAway();
        Object.ActiveSelf = false;
    }

    /// <param name="shouldGetNew">Chooses anew what to show.</param>
    public void ResetPanel(bool shouldGetNew)
    {
        PutAway();
        Object.ActiveSelf = AnnouncementServiceBuilder.IsReachable;
        if (shouldGetNew)
        {
            // The old picture is still in place at this point; without this, EnableDisplay could
            // show the old card while the new one is being chosen.
            toDisplay = null;
            StartRoutine(Choose());
        }
    }

    public void EnableDisplay()
    {
        canDisplay = true;
        if (toDisplay != null && image.Texture != null)
        {
            Display();
        }
    }

    public void OnClick()
    {
        if (toDisplay == null)
        {
            return;
        }
        // The click sound is asked for only when the announcement leads to no content; the host
        // hears of the click in both cases.
        if (toDisplay.RelatedContentId == "")
        {
            Host.PlaySfx(SfxId.SidePanelClicked);
        }
        Host.AnnouncementClicked(toDisplay);
    }

    protected override void OnCreate()
    {
        if (viewController.skin is { } skin)
        {
            headline.Color = skin.sidePanelAnnouncementTextColor;
        }
    }

    static bool Qualifies(IAnnouncement announcement) => announcement.SideImageSet.Icon.Url != "";

    /// <summary>
    /// The first new announcement with a side picture wins, in the order of the collection. The old
    /// ones are drawn from only when no new one qualifies.
    /// </summary>
    static IAnnouncement? GetBestAnnouncementToDisplay(IAnnouncementCollection news) =>
        news.NewAnnouncements.FirstOrDefault(Qualifies) ?? BestWeightedRandom([.. news.OldAnnouncements.Where(Qualifies)]);

    /// <summary>One with three times the priority comes three times as often.</summary>
    static IAnnouncement? BestWeightedRandom(IAnnouncement[] known)
    {
        // The sort below is stable, so this shuffle decides the order among equal priorities. The
        // array was made for this call, and the collection keeps its own order.
        App.Current.Random.Shuffle(known);
        var sorted = known.OrderByDescending(announcement => announcement.Priority).ToArray();
        // With priorities 3 and 1 the draw lies between 0 and 4, and the running sum reaches it at
        // the first up to 3, thus three times in four. If all are 0, the first after the shuffle
        // is taken. An empty array gives null.
        double draw = App.Current.Random.NextDouble() * sorted.Sum(announcement => announcement.Priority), sum = 0;
        return Array.Find(sorted, announcement => (sum += announcement.Priority) >= draw) ?? sorted.LastOrDefault();
    }

    void PutAway()
    {
        animator.Enabled = false;
        // Scaling to nothing hides the card while its object can stay active for loading.
        Transform.Scale = Vector3.Zero;
        canDisplay = false;
    }

    IEnumerator Choose()
    {
        Transform.Scale = Vector3.Zero;
        var request = viewController.serviceBuilder.GetService().GetAnnouncements();
        yield return request.StepUntil(() => request.Current != null);
        if (request.Current is not { } news)
        {
            yield break;
        }
        toDisplay = GetBestAnnouncementToDisplay(news);
        if (toDisplay == null)
        {
            Object.ActiveSelf = false;
            yield break;
        }
        // When no headline is found in any of the languages tried, the text stays as it was.
        headline.Value = Host.GetHeadline(toDisplay)?.Text ?? headline.Value;
        yield return LoadAndDisplay(toDisplay);
    }

    IEnumerator LoadAndDisplay(IAnnouncement announcement)
    {
        var request = viewController.serviceBuilder.IconDownloadService.GetIconTexture(announcement.SideImageSet, preferSmallerVersion: false);
        // EnableDisplay takes a picture that is set as the sign that loading is done, so the
        // previous one has to go before the wait.
        image.Texture = null;
        yield return request.StepUntil(() => request.Texture != null);
        loadingAnimation.ActiveSelf = false;
        image.Texture = request.Texture;
        error.ActiveSelf = request.Texture == null;
        // If the screen isn't ready yet, the card stays hidden and EnableDisplay shows it later.
        if (request.Texture != null && canDisplay)
        {
            Display();
        }
    }

    void Display()
    {
        animator.Enabled = true;
        Host.PlaySfx(SfxId.SidePanelShow);
        animator.SetTrigger("Display");
    }
}
