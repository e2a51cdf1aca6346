namespace Orvane.UI;

/// <summary>How the grid of colouring pages stood when the child took one out.</summary>
public sealed class MainColoringPageMenuBroadcast : SimpleBroadcast
{
    public const string channel = "MainColoringPageMenuBroadcast";

    /// <summary>The pack.</summary>
    public string ipFilter = "";
    public string characterFilter = "";
    public string brandFilter = "";

    /// <summary>How far the row of filters is scrolled, 0 to 1.</summary>
    public float ipMenuPosition;
    public int coloringPageIndex;

    /// <summary>The finished page that opened another one; the colouring scene notes it on the way back.</summary>
    public string unlockedColoringPageId = "";
}
