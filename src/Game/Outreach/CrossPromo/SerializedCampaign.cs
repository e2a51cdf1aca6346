/*
 * Mirrors the JSON of a campaign, for the feed's text and the built-in one alike.
 * CrosspromoService reads it through CampaignJson, the generated parsing code, and builds a
 * Campaign from it. Initial values stand where a key is missing, and the setters of lists and
 * nested objects turn null into an empty one, so ToCampaign can walk them without null checks.
 */
using System.Text.Json.Serialization;

namespace Wrenfield.Crosspromo;

/// <summary>The maker's other programs as they are written down: docs/outreach.md shows them. What is missing, or null, is empty.</summary>
public sealed record SerializedCampaign
{
    [JsonPropertyName("campaign_id")] public int CampaignId { get; set; } = -1;
    /// <summary>
    /// Left empty, it makes ToCampaign throw, so a text without a version is refused.
    /// </summary>
    [JsonPropertyName("version")] public string Version { get; set; } = "";
    [JsonPropertyName("products")] public SerializedProduct[] Products { get; set => field = value ?? []; } = [];

    /// <summary>Those for the badge.</summary>
    [JsonPropertyName("cta_campaign")] public CtaSerializedCampaign CtaCampaign { get; set => field = value ?? new(); } = new();
}

/// <summary>
/// It has no version of its own: the outer campaign's is checked for both.
/// </summary>
public sealed record CtaSerializedCampaign
{
    /// <summary>
    /// -1 makes the badge show the main campaign's products instead.
    /// </summary>
    [JsonPropertyName("campaign_id")] public int CampaignId { get; set; } = -1;
    [JsonPropertyName("products")] public SerializedProduct[] Products { get; set => field = value ?? []; } = [];
}

/// <summary>
/// Holds a program's ids for several stores side by side; the platform picks the one that counts.
/// </summary>
public sealed record SerializedProduct
{
    [JsonPropertyName("name")] public string Name { get; set; } = "";
    [JsonPropertyName("store_a_bundle_id")] public string StoreABundleId { get; set; } = "";
    [JsonPropertyName("store_d_app_id")] public string StoreDAppId { get; set; } = "";
    [JsonPropertyName("store_d_bundle_id")] public string StoreDBundleId { get; set; } = "";
    [JsonPropertyName("store_b_bundle_id")] public string StoreBBundleId { get; set; } = "";
    [JsonPropertyName("icon")] public SerializedIcon Icon { get; set => field = value ?? new(); } = new();
    [JsonPropertyName("small_icon")] public SerializedIcon SmallIcon { get; set => field = value ?? new(); } = new();

    /// <summary>Lower ones come first.</summary>
    [JsonPropertyName("priority")] public int Priority { get; set; } = -1;
    /// <summary>
    /// A product without this key is shown; it takes an explicit false to drop it.
    /// </summary>
    [JsonPropertyName("is_active")] public bool IsActive { get; set; } = true;
    [JsonPropertyName("in_preorder")] public bool InPreorder { get; set; }
    [JsonPropertyName("has_promotional_offer")] public bool HasPromotionalOffer { get; set; }
    [JsonPropertyName("custom_url")] public string CustomUrl { get; set; } = "";
    [JsonPropertyName("promotional_url")] public string PromotionalUrl { get; set; } = "";
}

public sealed record SerializedIcon
{
    [JsonPropertyName("url")] public string Url { get; set; } = "";
    [JsonPropertyName("checksum")] public string Checksum { get; set; } = "";
}

[JsonSourceGenerationOptions(Converters = [typeof(FeedText)])]
[JsonSerializable(typeof(SerializedCampaign))]
sealed partial class CampaignJson : JsonSerializerContext;
