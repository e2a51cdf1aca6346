/*
 * Reads the progress of one bundle once a frame and shows it in the fill of the image on the same
 * object. With IsDownloadProgressBar that image fills up, otherwise it empties. Either
 * StartDownload starts the routine; StopDownload ends it, called from outside or by the routine
 * itself once the progress is 1.
 */
namespace Orvane;

/// <summary>Follows the download of one bundle: a picture that uncovers what lies below it, or a bar whose holder is only there meanwhile.</summary>
public sealed class DownloadProgressOverlay : Component
{
    public bool IsDownloadProgressBar;

    Routine? downloadBarRoutine;
    DownloadProgress? downloadProgressBar;
    float currentProgress;

    Image DownloadProgressImage => Object.Get<Image>()!;

    public void StartDownload(string assetBundle)
    {
        if (IsDownloadProgressBar)
        {
            ShowProgressBar();
        }
        downloadBarRoutine = StartRoutine(DownloadBarRoutine(assetBundle));
    }

    /// <param name="downloadProgressBarRef">Shows the same.</param>
    public void StartDownload(string assetBundle, DownloadProgress downloadProgressBarRef)
    {
        downloadProgressBar = downloadProgressBarRef;
        downloadProgressBar.SetProgressBarAmount(0);
        downloadBarRoutine = StartRoutine(DownloadBarRoutine(assetBundle));
    }

    public void StopDownload()
    {
        StopRoutine(downloadBarRoutine);
        if (IsDownloadProgressBar)
        {
            HideProgressBar();
        }
    }

    public void ResetDownload()
    {
        StopDownload();
        // A full image is the state of the covering picture before anything has come.
        SetProgressBar(1);
    }

    public float GetCurrentDownloadProgressForElement() => currentProgress;
    public void ShowProgressBar() => Object.Parent?.ActiveSelf = true;
    public void HideProgressBar() => Object.Parent?.ActiveSelf = false;
    public void SetProgressBar(float value) => DownloadProgressImage.FillAmount = value;

    protected override void OnBegin()
    {
        if (IsDownloadProgressBar)
        {
            SetProgressBar(0);
        }
    }

    IEnumerator DownloadBarRoutine(string assetBundle)
    {
        while (true)
        {
            currentProgress = AssetManager.Instance.GetDownloadProgress(assetBundle);
            // At a progress of .25 the bar is filled to .25 and the covering picture to .75. The
            // additional bar below gets .25 in both cases.
            SetProgressBar(IsDownloadProgressBar ? currentProgress : 1 - currentProgress);
            downloadProgressBar?.SetProgressBarAmount(currentProgress);
            if (currentProgress == 1)
            {
                // The loop has no exit condition, so stopping the routine is what ends it. A
                // progress of 1 has been shown by then.
                StopDownload();
            }
            yield return null;
        }
    }
}
