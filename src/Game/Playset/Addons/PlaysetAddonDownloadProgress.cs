namespace Orvane.Playset;

/// <summary>The bar of a room that is being fetched: what hides it shrinks.</summary>
public sealed class PlaysetAddonDownloadProgress : Component
{
    public Transform downloadProgressMask = null!;

    Vector3 defaultScale, currentScale;

    /// <param name="progress">From 0 to 1.</param>
    public void SetProgress(float progress)
    {
        currentScale.X = defaultScale.X * (1 - Math.Clamp(progress, 0, 1));
        downloadProgressMask.Scale = currentScale;
    }

    protected override void OnCreate() => defaultScale = currentScale = downloadProgressMask.Scale;
}
