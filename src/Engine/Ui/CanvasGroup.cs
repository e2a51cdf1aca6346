namespace Engine;

/// <summary>Something that makes all below it more or less see-through.</summary>
interface IFader
{
    /// <summary>Its own opacity times that of all above.</summary>
    float TotalAlpha { get; }

    /// <summary>The next one up, as the last round through the canvases found it.</summary>
    IFader? Above { set; }
}

/// <summary>Fades a part of the interface as a whole, or takes it out of the fingers' reach.</summary>
public sealed class CanvasGroup : Component, IFader
{
    IFader? above;

    /// <summary>0 is invisible, 1 whole. Values outside count as the nearest.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Off: buttons and all other controls below do nothing.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off: fingers reach what lies behind.</summary>
    public bool BlocksPointers { get; set; } = true;

    float IFader.TotalAlpha => Math.Clamp(Alpha, 0, 1) * (above?.TotalAlpha ?? 1);
    IFader? IFader.Above { set => above = value; }
}
