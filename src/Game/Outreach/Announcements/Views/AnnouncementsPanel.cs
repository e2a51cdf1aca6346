namespace Wrenfield.AnnouncementsUI;

/// <summary>All news side by side, the new ones first. The one in the middle says what it is about.</summary>
public sealed class AnnouncementsPanel : Component, IHardwareButtonListener
{
    public AnnouncementsViewController viewController = null!;
    public Text headline = null!;
    public SceneObject container = null!;
    public ScrollableList scrollableList = null!;
    public Animator innerContentAnimator = null!;

    IAnnouncement? inMiddle;

    public void Show()
    {
        if (!Object.ActiveSelf)
        {
            Object.ActiveSelf = true;
            innerContentAnimator.SetTrigger("Show");
        }
    }

    public void Hide() => innerContentAnimator.SetTrigger("Hide");

    public void BackButton() => Hide();

    protected override void OnActivate()
    {
        BackKey.Take(this);
        ShowHeadline();         // the language may have changed
        StartRoutine(Fill());
    }

    /// <summary>When its screen goes, to what the news announce, it goes for good: it would lie over that screen when the child comes back.</summary>
    protected override void OnDeactivate()
    {
        BackKey.Release(this);
        Object.ActiveSelf = false;
    }

    /// <summary>Adds what isn't there yet: it may have been closed before all had come.</summary>
    IEnumerator Fill()
    {
        var request = viewController.serviceBuilder.GetService().GetAnnouncements();
        yield return request.StepUntil(() => request.Current != null);
        if (request.Current is not { } news)
        {
            yield break;
        }
        foreach (var announcement in news.NewAnnouncements.Concat(news.OldAnnouncements).Skip(container.Children.Count))
        {
            yield return null;      // many at once would hold up a frame
            var card = viewController.CreateAnnouncementElement(announcement, container);
            card.OnFocus += isFocused => Tell(announcement, isFocused);
            card.playButton.Clicked.Add(Hide);      // what it opens would come behind the list
            container.Get<LayoutPart>()?.Rebuild();
            scrollableList.MarkDirty();
        }
    }

    void Tell(IAnnouncement announcement, bool isFocused)
    {
        if (isFocused)
        {
            inMiddle = announcement;
            ShowHeadline();
        }
    }

    void ShowHeadline()
    {
        if (inMiddle != null && viewController.HostAppInterface.GetHeadline(inMiddle) is { } found)
        {
            headline.Value = found.Text;
            headline.Color = HtmlColor.TryParse(found.Color, out var color) ? color : headline.Color;
        }
    }
}
