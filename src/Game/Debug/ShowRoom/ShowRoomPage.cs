namespace Orvane.Debugging;

/// <summary>An entry of the show room's menu.</summary>
public sealed class ShowRoomPage
{
    /// <summary>Its label, and the name by which a script clicks it.</summary>
    public string Name = "";
    public Template Template = null!;
}
