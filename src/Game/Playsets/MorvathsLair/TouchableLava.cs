namespace Orvane.Playset.MorvathsLair;

/// <summary>Lava that hums for as long as a finger lies on it.</summary>
public sealed class TouchableLava : Component, IColliderPointer
{
    const string AudioId = "LavaLoop";

    string audioLoopId = "";

    public void OnColliderPointerDown() => audioLoopId = Object.Sounds?.Play(AudioId) ?? "";
    public void OnColliderPointerUp() => Object.Sounds?.Stop(audioLoopId);
    public void OnColliderPointerExit() => Object.Sounds?.Stop(audioLoopId);
}
