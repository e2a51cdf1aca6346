namespace Wrenfield.Core;

/// <summary>
/// Where the program's links lead. Whoever hands it to families writes them into the build's configuration; what needs an address
/// that is empty isn't offered.
/// </summary>
public static class Addresses
{
    /// <summary>Pages of the maker's web site.</summary>
    public static string PrivacyPolicyURL => Page("/privacy/");
    public static string TermsOfUseURL => Page("/terms/");

    /// <summary>A program's page in the store, up to the program's id.</summary>
    public static string StorePage => Of("Links.StorePage");

    /// <summary>Where bundles are fetched that don't lie beside the program.</summary>
    public static string ContentHost(bool staging) => Of(staging ? "Content.StagingHost" : "Content.ProductionHost");

    /// <summary>The folder with the switches that can be turned from outside: docs/hosting.md. Empty asks nobody.</summary>
    public static string RemoteConfig => Of("RemoteConfig.Host").TrimEnd('/');

    /// <summary>Where news and the maker's other programs are looked up: docs/outreach.md. Empty asks nobody.</summary>
    public static string News => (Feeds ?? Of("Outreach.News")).TrimEnd('/');
    public static string MoreApps => (Feeds ?? Of("Outreach.MoreApps")).TrimEnd('/');

    /// <summary>The store page of another program for those who like the pages of this brand.</summary>
    public static string TorvexApp => Of("Outreach.TorvexApp");

    /// <summary>Takes the place of both feeds, for trying them out.</summary>
    public static string? Feeds { get; set; }

    /// <summary>The mailbox for families who need help.</summary>
    public static string Support => Of("Links.Support");

    /// <summary>The server that takes logs of families whom support helps.</summary>
    public static string SupportLog => Of("Support.LogHost");

    /// <summary>The maker's general mailbox, the register in which the maker stands, and who settles disputes: some countries ask for them.</summary>
    public static string Imprint => Of("Links.Imprint");
    public static string Register => Of("Links.Register");
    public static string Disputes => Of("Links.Disputes");

    static string Page(string path) => Of("Links.Website") is { Length: > 0 } site ? site.TrimEnd('/') + path : "";

    static string Of(string key) => ConfigurationService.Instance.TryGetValue(key, out string? address) ? address.Trim() : "";
}
