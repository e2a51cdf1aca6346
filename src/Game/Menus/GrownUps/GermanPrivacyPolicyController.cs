namespace Orvane.Menus;

/// <summary>What happens to the family's data, with a button for each address that the law of some countries asks for.</summary>
public sealed class GermanPrivacyPolicyController : GrownUpsSheet
{
    public Template linkTemplate = null!;
    public SceneObject links = null!;

    public void LaunchExternalSite(string url) => OpenUrlWrapper.OpenURL(url);

    protected override void OnCreate()
    {
        string[] addresses = [Addresses.PrivacyPolicyURL, Addresses.Imprint, Addresses.Register, Addresses.Disputes];
        foreach (string address in addresses.Where(address => address != ""))
        {
            var link = linkTemplate.Instantiate(links);
            link.GetBelow<Text>(inactive: true)!.Value = address[(address.IndexOf(':') + 1)..].Trim('/');
            link.Get<Button>()!.Clicked.Add(() => LaunchExternalSite(address));
        }
    }
}
