using Orvane.Audio;
using Orvane.Inputs;

namespace Orvane.Playset.MorvathsLair;

/// <summary>Lava that hums for as long as a finger lies on it.</summary>
public sealed class TouchableLava : Component, IColliderPointer
{
    const string AudioId = "LavaLoop";

    string audioLoopId = "";
    AudioSourceAsset? audioAsset;

    public void OnColliderPointerDown() => audioLoopId = audioAsset?.Play(AudioId) ?? "";
    public void OnColliderPointerUp() => audioAsset?.Stop(audioLoopId);
    public void OnColliderPointerExit() => audioAsset?.Stop(audioLoopId);

    protected override void OnCreate() => audioAsset = Object.Get<AudioSourceAsset>();
}
