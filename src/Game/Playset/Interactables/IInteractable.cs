namespace Orvane.Playset;

/// <summary>A prop that its playset starts in two phases. It takes the ones that it needs.</summary>
public interface IInteractable
{
    /// <summary>All props of the playset exist.</summary>
    void OnAwake() { }

    /// <summary>The saved stickers stand in the scene too.</summary>
    void OnStart() { }
}
