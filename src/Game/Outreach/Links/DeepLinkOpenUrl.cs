namespace Orvane.Outreach;

/// <summary>"opengatedurl/ADDRESS" opens a web page. The address is escaped as a whole.</summary>
public sealed class DeepLinkOpenUrl : DeepLink
{
    public override void Execute()
    {
        Log.Info("DeepLinkOpenUrl: DeepLinkOpenUrl Execute()");
        AskGrownUp(() => OpenUrlWrapper.OpenURL(Uri.UnescapeDataString(_params.Base ?? "")));
    }
}
