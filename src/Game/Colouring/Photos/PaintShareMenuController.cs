namespace Orvane.Painting.UI;

/// <summary>
/// The older menu for sharing: a picture for each way that a page can go.
/// Whichever is chosen, it leaves as soon as the page has been photographed.
/// </summary>
public sealed class PaintShareMenuController : MenuController
{
    /// <summary>In the data folder.</summary>
    public const string PhotographName = "ScreenShot.png";

    const float SecondsBetweenLooks = .5f;

    /// <summary>The last ones belong to other editions.</summary>
    const int GroupsOnOffer = 3;

    Routine? waiting;

    public SceneObject[] ShareGroups { get; set; } = [];

    public void ContinueShare()
    {
        if (waiting is not { IsRunning: true })
        {
            waiting = StartRoutine(OnWaitGetFile());
        }
    }

    public override void BackButton()
    {
        SystemSFX.UI_Select_Item.Play();
        HideMenu(0);
    }

    protected override void OnCreate()
    {
        foreach (var (index, group) in ShareGroups.Index())
        {
            group.ActiveSelf = index < GroupsOnOffer;
        }
    }

    IEnumerator OnWaitGetFile()
    {
        string path = Path.Combine(App.DataFolder, PhotographName);
        yield return Wait.Seconds(SecondsBetweenLooks);
        Log.Info($"OnShare: image path:{path}");
        while (!File.Exists(path))
        {
            Log.Info($"OnShare: file {path} not exists, wait 0.5 seconds....");
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
        BackButton();
    }
}
