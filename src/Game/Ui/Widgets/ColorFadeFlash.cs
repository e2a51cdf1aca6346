namespace Orvane.UI.Common;

/// <summary>A slow pulse: the image fades to half and back, every three seconds.</summary>
public sealed class ColorFadeFlash : Component
{
    Image? image;
    Tween? sequence;

    protected override void OnActivate()
    {
        image = Object.Get<Image>();
        if (image != null)
        {
            sequence = new TweenSequence(this).Append(image.FadeTo(.5f, 1)).Wait(.5f).Append(image.FadeTo(1, 1)).Wait(.5f).Repeated();
        }
    }

    protected override void OnDeactivate()
    {
        sequence?.Kill();
        if (image != null)
        {
            image.Color = Color.White;
        }
    }
}
