namespace Orvane.Playset.Glimmerholt;

/// <summary>The march of a franchise.</summary>
public sealed class ParadeSong : IChecked
{
    /// <summary>A music channel.</summary>
    public string song = "";
    public string ipName = "";

    IEnumerable<string?> IChecked.Problems(Assets content) => [content.MissingMusic(song)];
}
