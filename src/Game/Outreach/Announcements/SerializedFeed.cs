using System.Text.Json.Serialization;

namespace Wrenfield.Announcements;

/// <summary>The feed as it is written: docs/outreach.md shows one. What is missing, or null, is empty.</summary>
public sealed record SerializedFeed
{
    [JsonPropertyName("version")] public string Version { get; set; } = "";
    [JsonPropertyName("announcements")] public SerializedAnnouncement[] Announcements { get; set => field = value ?? []; } = [];
    [JsonPropertyName("headlines")] public SerializedHeadline[] Headlines { get; set => field = value ?? []; } = [];
}

public sealed record SerializedAnnouncement
{
    [JsonPropertyName("id")] public string Id { get; set; } = "";
    [JsonPropertyName("headline")] public string Headline { get; set; } = "";
    [JsonPropertyName("primary_image")] public SerializedImageAsset PrimaryImage { get; set => field = value ?? new(); } = new();
    [JsonPropertyName("side_image")] public SerializedImageAsset SideImage { get; set => field = value ?? new(); } = new();
    [JsonPropertyName("related_content_id")] public string RelatedContentId { get; set; } = "";
    [JsonPropertyName("version_filter")] public string VersionFilter { get; set; } = "";
    [JsonPropertyName("version_op")] public int VersionOp { get; set; }
    [JsonPropertyName("priority")] public float Priority { get; set; }
}

public sealed record SerializedHeadline
{
    [JsonPropertyName("id")] public string Id { get; set; } = "";
    [JsonPropertyName("color")] public string Color { get; set; } = "";
    [JsonPropertyName("localized_texts")] public SerializedLocalizedText[] LocalizedTexts { get; set => field = value ?? []; } = [];
}

public sealed record SerializedImageAsset
{
    [JsonPropertyName("url")] public string Url { get; set; } = "";
    [JsonPropertyName("checksum")] public string Checksum { get; set; } = "";
}

public sealed record SerializedLocalizedText
{
    [JsonPropertyName("language")] public string Language { get; set; } = "";
    [JsonPropertyName("text")] public string Text { get; set; } = "";
}

[JsonSourceGenerationOptions(Converters = [typeof(FeedText)])]
[JsonSerializable(typeof(SerializedFeed))]
sealed partial class FeedJson : JsonSerializerContext;
