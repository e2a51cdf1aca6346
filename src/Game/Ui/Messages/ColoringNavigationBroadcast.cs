namespace Orvane.UI;

/// <summary>Which page the colouring scene opens.</summary>
public sealed class ColoringNavigationBroadcast : SimpleBroadcast
{
    public const string channel = "ColoringNavigationInfo";

    /// <summary>The franchise.</summary>
    public string packID = "";
    public string stickerID = "";
    public string stickerColoringVO = "";

    /// <summary>The page is the body or a piece of clothing of a dressed character.</summary>
    public bool isDressUp;
    public int dressIndex;

    /// <summary>The part of the picture that a piece of clothing takes.</summary>
    public Area range;
    public bool overrideCamera;
    public Vector2 overrideCameraPosition;
    public float overrideCameraZoom;
}
