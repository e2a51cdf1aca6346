/*
 * Cross-fades a list of textures with two images, one lying over the other. OnTick either counts
 * the display time or, while transitioning is set, hands the tick to Fade, so a picture's time
 * starts only after its fade has ended. At a change the upper image takes over the old picture at
 * full alpha and the lower one gets the next; Fade then thins out the upper one.
 */
namespace Orvane.UI.Carousels;

/// <summary>Pictures that fade into each other, one after the other. A tap brings the next one at once.</summary>
public sealed class Slideshow : Component
{
    /// <summary>At least two.</summary>
    public List<Texture> sprites = [];
    public Image imageComponent = null!;

    /// <summary>Lies over the other one and takes the last picture away.</summary>
    public Image fadeDownImageComponent = null!;
    public float imageDisplayDuration = 7, fadeSpeed = 1;

    /// <summary>
    /// OnBegin already shows sprites[0], so the first change needs 1; with three sprites the index
    /// runs 1, 2, 0, 1.
    /// </summary>
    int nextSpriteIndex = 1;
    float imageDisplayTimer, fadeT;
    bool transitioning;

    public void OnTap()
    {
        if (!transitioning)
        {
            // Only fills the timer: the change itself comes with the next OnTick.
            imageDisplayTimer = imageDisplayDuration;
        }
    }

    protected override void OnBegin()
    {
        fadeDownImageComponent.Enabled = false;
        imageComponent.Texture = sprites[0];
    }

    protected override void OnTick()
    {
        if (transitioning)
        {
            Fade();
            return;
        }
        imageDisplayTimer += App.Clock.Delta;
        if (imageDisplayTimer >= imageDisplayDuration)
        {
            fadeDownImageComponent.Texture = imageComponent.Texture;
            fadeDownImageComponent.Color = fadeDownImageComponent.Color.WithAlpha(1);
            imageComponent.Texture = sprites[nextSpriteIndex];
            nextSpriteIndex = (nextSpriteIndex + 1) % sprites.Count;
            imageDisplayTimer = 0;
            transitioning = fadeDownImageComponent.Enabled = true;
        }
    }

    void Fade()
    {
        fadeT = Math.Clamp(fadeT + App.Clock.Delta * fadeSpeed, 0, 1);
        fadeDownImageComponent.Color = fadeDownImageComponent.Color.WithAlpha(1 - fadeT);
        if (fadeT >= 1)
        {
            fadeT = 0;
            transitioning = fadeDownImageComponent.Enabled = false;
        }
    }
}
