/*
 * Turns the feed's JSON into a Campaign for the chosen store, with a built-in campaign to fall
 * back on. GetCampaign answers at once if the getter already shows usable text. Otherwise the
 * caller steps a CampaigRequest to its end, and reading its Campaign then parses what came. Both
 * ways meet in ToCampaign, which checks the version and filters and sorts the products.
 */
using System.Text.Json;

namespace Wrenfield.Crosspromo;

/// <summary>What the server says of the maker's other programs, or else what is built in.</summary>
public sealed class CrosspromoService : ICrosspromoService
{
    const int SupportedVersion = 1;

    readonly ICrosspromoPlatform platform;
    readonly IStringGetter getter;
    readonly ILogger logger;
    readonly SerializedCampaign builtIn;

    public CrosspromoService(string defaultCampaign, ICrosspromoPlatform platform, IStringGetter getter, ILogger logger)
    {
        (this.platform, this.getter, this.logger) = (platform, getter, logger);
        // Broken JSON in the built-in text throws here. The text must also carry the supported
        // major version, since ToCampaign checks it like the feed's.
        builtIn = JsonSerializer.Deserialize(defaultCampaign, CampaignJson.Default.SerializedCampaign) ?? new SerializedCampaign();
        logger.LogInfo($"Initialized with platform {platform}");
    }

    public ICampaignRequest GetCampaign()
    {
        var text = getter.Get();
        // Current is read before the first step, so text that the getter already has is used
        // without waiting.
        if (text.Current is { Length: > 0 } ready)
        {
            try
            {
                var campaign = ToCampaign(ready);
                logger.LogInfo($"Campaign deserialized: Id={campaign.Id} Product Count={campaign.Products.Count}");
                return new CampaignReady(campaign);
            }
            catch (Exception error) when (IsOfText(error))
            {
                // No fallback yet: the same steps go on into a CampaigRequest, which may still end
                // with usable text.
                logger.LogDebug(error.Message);     // the request says more
            }
        }
        return new CampaigRequest(this, text);
    }

    /// <summary>
    /// Errors that bad text can cause lead to the fallback, while others reach the caller. A
    /// version of "99999999999.0", for one, overflows in int.Parse.
    /// </summary>
    static bool IsOfText(Exception error) =>
        error is JsonException or FormatException or OverflowException or InvalidDataException or NullReferenceException or ArgumentException;

    Campaign ToCampaign(string text) =>
        ToCampaign(JsonSerializer.Deserialize(text, CampaignJson.Default.SerializedCampaign) ?? new SerializedCampaign());

    Campaign ToCampaign(SerializedCampaign written)
    {
        // "1.4" gives 1 and passes, "2.0" gives 2 and is refused, and an empty version throws a
        // FormatException.
        int major = int.Parse(written.Version.Split('.')[0]);
        if (major != SupportedVersion)
        {
            throw new InvalidDataException($"Campaign version not supported, campaign version {major} != supported version {SupportedVersion}");
        }
        // The inner campaign is there even when the feed has none. Its id is then -1, by which the
        // badge knows to use the main products.
        return new Campaign(written.CampaignId, ToProducts(written.Products),
            new Campaign(written.CtaCampaign.CampaignId, ToProducts(written.CtaCampaign.Products), null));
    }

    /// <summary>
    /// The running program is left out. The cut comes after the sorting, so the lowest priority
    /// numbers stay, and equal ones keep the feed's order.
    /// </summary>
    IProduct[] ToProducts(SerializedProduct[] products) =>
        [.. products.Where(product => product.IsActive).Select(ToProduct)
            .Where(product => product.BundleId != platform.BundleId).OrderBy(product => product.Priority).Take(FeedText.MostEntries)];

    Product ToProduct(SerializedProduct written)
    {
        string url = written.CustomUrl != "" ? written.CustomUrl : platform.GetStoreUrl(written);
        return new Product(written.Name, platform.GetCorrectBundleId(written), IconOf(written.Icon),
            IconOf(written.SmallIcon), written.InPreorder, written.HasPromotionalOffer,
            written.Priority, url, written.PromotionalUrl != "" ? written.PromotionalUrl : url);
    }

    static RemoteIcon IconOf(SerializedIcon icon) => new(icon.Url, icon.Checksum);

    sealed class CampaignReady(Campaign campaign) : ICampaignRequest
    {
        public Campaign Campaign => campaign;
        public object Current => campaign;
        public bool MoveNext() => false;
        public void Reset() { }
    }

    sealed class CampaigRequest(CrosspromoService owner, IEnumerator<string?> text) : ICampaignRequest
    {
        bool hasEnded;
        string? content;

        public object? Current => text.Current;

        public Campaign? Campaign
        {
            get
            {
                if (!hasEnded)
                {
                    return null;
                }
                owner.logger.LogInfo("Deserializing campaign: " + content);
                Campaign campaign;
                try
                {
                    campaign = owner.ToCampaign(content ?? throw new InvalidDataException("no text came"));
                }
                catch (Exception error) when (IsOfText(error))
                {
                    owner.logger.LogWarning($"Exception during campaign deserialization, falling back to default campaign: {error.Message}");
                    campaign = owner.ToCampaign(owner.builtIn);
                }
                owner.logger.LogDebug($"Campaign returned: Id={campaign.Id} Products Count={campaign.Products.Count}");
                return campaign;
            }
        }

        /// <summary>
        /// At the end the last text is kept for Campaign to parse; later calls return false without
        /// touching the steps.
        /// </summary>
        public bool MoveNext()
        {
            if (hasEnded || text.MoveNext())
            {
                return !hasEnded;
            }
            (hasEnded, content) = (true, text.Current);
            return false;
        }

        public void Reset()
        {
            (hasEnded, content) = (false, null);
            text.Reset();
        }
    }
}
