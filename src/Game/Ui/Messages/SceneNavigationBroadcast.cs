namespace Orvane.UI;

/// <summary>Where a scene goes back to. Several can wait in the queue: the way back of each scene on the way.</summary>
public sealed class SceneNavigationBroadcast : SimpleBroadcast
{
    public const string channel = "SceneNavigationBroadcast";

    /// <summary>In place of a scene: back to the home screen's playsets.</summary>
    public const string ExitToPlaysetMenu = "ExitToPlaysetMenu";

    /// <summary>In place of a scene: back to the clothes of the character that is being dressed.</summary>
    public const string ExitToDressupMenu = "ExitToDressupMenu";

    public string fromScene = "";
}
