namespace Orvane.Menus;

/// <summary>Whether the edition that comes with a subscription may fetch content. The family is asked each time it is changed.</summary>
public sealed class DownloadOptInButton : OptInButton
{
    Routine? toggleRoutine;

    protected override bool IsOptedIn => AssetManager.Instance.ConnectionState != ConnectionState.UserOptedOut;

    public override void ToggleOptInState()
    {
        if (toggleRoutine is not { IsRunning: true })
        {
            toggleRoutine = StartRoutine(Toggle());
        }
    }

    IEnumerator Toggle()
    {
        yield return AssetManager.Instance.RequestUserDownloadPermission();
        UpdateText();
    }
}
