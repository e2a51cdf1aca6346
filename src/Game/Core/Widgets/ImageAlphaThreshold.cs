namespace Orvane.UI.Utility;

/// <summary>Lets fingers through where an image is see-through.</summary>
public sealed class ImageAlphaThreshold : Component
{
    public Image? image;
    public float alphaHitTestMinimumThreshold = 1;

    protected override void OnActivate() => ResetAlphaThreshold();

    /// <summary>To be called after the image got another picture.</summary>
    public void ResetAlphaThreshold()
    {
        image ??= Object.Get<Image>();
        if (image != null)
        {
            image.AlphaThreshold = alphaHitTestMinimumThreshold;
        }
    }
}
