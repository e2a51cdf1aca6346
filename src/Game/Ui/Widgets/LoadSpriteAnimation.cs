namespace Orvane.UI.Common;

/// <summary>The colouring page that draws itself while something loads.</summary>
public sealed class LoadSpriteAnimation : Component
{
    const string coloringLoading1 = "Textures/loader_colouringpage_1";
    const string coloringLoading2 = "Textures/loader_colouringpage_2";
    const string coloringLoading3 = "Textures/loader_colouringpage_3";

    LoadOnDemandButton.AnimatedLoadingImage? loadingImage;

    protected override void OnBegin()
    {
        Texture[] frames = [.. new[] { coloringLoading1, coloringLoading2, coloringLoading3 }.Select(App.Assets.Load<Texture>).OfType<Texture>()];
        if (frames.Length > 0 && Object.Get<Image>() is { } image)
        {
            loadingImage = new LoadOnDemandButton.AnimatedLoadingImage(frames);
            loadingImage.Reset(image);
        }
    }

    protected override void OnTick() => loadingImage?.Update();
}
