namespace Orvane.UI.Carousels;

/// <summary>A banner, and what a tap on it opens.</summary>
public sealed record CarouselItemModel
{
    public Texture? Sprite { get; set; }

    /// <summary>The key of what it opens; <see cref="ContentType"/> says of what kind.</summary>
    public string Category { get; set; } = "";
    public string SceneName { get; set; } = "";

    /// <summary>The words on it, as they are shown; may be empty.</summary>
    public string Message { get; set; } = "";
    public bool IsFree { get; set; }
    public FeaturedContentType ContentType { get; set; }
}
