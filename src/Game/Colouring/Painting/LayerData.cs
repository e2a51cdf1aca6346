namespace Orvane.Painting;

/// <summary>How a tool draws. Lengths are thousandths of the page's side.</summary>
public sealed record LayerData
{
    /// <summary>The tip: <see cref="subTextureCount"/> strips side by side. Of a stamp the picture itself.</summary>
    public Texture? texture { get; set; }
    public LayerType layerType { get; set; }

    /// <summary>Width of a dab. The menu sets it when there is a choice.</summary>
    public float size { get; set; }

    /// <summary>The sizes between which the child chooses; without them there is no choice.</summary>
    public float minSize { get; set; }
    public float maxSize { get; set; }

    /// <summary>From one dab to the next, as a share of the width. A firm round tip stays smooth at a tenth.</summary>
    public float spacing { get; set; }

    /// <summary>The share of a dab's width that follows the pressure.</summary>
    public float pressureModifier { get; set; }
    public int subTextureCount { get; set; } = 1;

    /// <summary>
    /// The tooth of the paper as this tool feels it: where it is clear the tip
    /// leaves nothing. Each stroke meets it elsewhere, so scribbling fills the gaps.
    /// </summary>
    public Texture? grain { get; set; }

    /// <summary>How many coats a stroke lays on while it moves by its own width, however close the dabs stand. 0: every dab covers.</summary>
    public float flow { get; set; }
}
