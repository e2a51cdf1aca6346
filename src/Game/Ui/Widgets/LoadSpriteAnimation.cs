/*
 * Loads the three frames when it begins and moves them on with each tick; on an object without an
 * image it loads nothing, and the ticks have no effect.
 */
namespace Orvane.UI.Common;

/// <summary>The colouring page that draws itself while something loads.</summary>
public sealed class LoadSpriteAnimation : Component
{
    LoadOnDemandButton.AnimatedLoadingImage? loadingImage;

    protected override void OnBegin()
    {
        if (Object.Get<Image>() is { } image)
        {
            loadingImage = LoadOnDemandButton.AnimatedLoadingImage.Of("Textures/loader_colouringpage_");
            loadingImage.Reset(image);
        }
    }

    protected override void OnTick() => loadingImage?.Update();
}
