namespace Orvane.Playset;

/// <summary>Something that is painted anew in each season.</summary>
public sealed class objsToSwitchMat
{
    public string SznMatID = "";
    public Renderer? renderer;
}
