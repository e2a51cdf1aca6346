namespace Orvane.Playset;

/// <summary>Keeps the second picture of a mesh half a tile up, whatever else moves it.</summary>
public sealed class FixedTextureOffset : Component
{
    const string Picture = "_MaintTex";

    MeshRenderer renderer = null!;

    protected override void OnBegin() => renderer = Object.Get<MeshRenderer>()!;
    protected override void OnTick() => renderer.Overrides.SetOffset(Picture, new Vector2(0, .5f));
}
