/*
 * Sets the fill of one image to the given value, unclamped here.
 */
namespace Orvane;

/// <summary>A plain progress bar.</summary>
public sealed class DownloadProgress : Component
{
    public Image progressBarImage = null!;

    public void SetProgressBarAmount(float value) => progressBarImage.FillAmount = value;
}
