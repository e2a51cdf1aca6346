namespace Orvane.Outreach;

/// <summary>"showproduct/ID" opens a program's page in the store.</summary>
public sealed class DeepLinkAppstore : DeepLink
{
    public override void Execute()
    {
        Log.Info("DeepLinkAppstore: DeepLinkAppstore Execute()");
        AskGrownUp(() => GetService<IAppStoreHandler>()?.OnOpenAppInStore(_params.Base ?? "", true));
    }
}
