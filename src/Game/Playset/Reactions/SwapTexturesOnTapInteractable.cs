namespace Orvane.Playset;

/// <summary>Each tap puts the next picture on a renderer's own material.</summary>
public class SwapTexturesOnTapInteractable : TappableInteractable
{
    public Texture[] textures = [];
    public Renderer materialRenderer = null!;

    public override void OnTapped()
    {
        base.OnTapped();
        if (textures.Length > 0)
        {
            var material = materialRenderer.Own;
            material.MainTexture = textures[(Array.IndexOf(textures, material.MainTexture) + 1) % textures.Length];
        }
    }
}
