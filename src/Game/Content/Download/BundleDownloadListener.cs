/*
 * Hides its own object once all bundles of a list are available, without fetching them itself.
 * ListenerStart decides whether there is anything to wait for; if so, Watch reads the progress
 * once a frame until it reaches 1. Both ways lead to End, which may thus run within ListenerStart,
 * so onDownloadCompleted has to be set before that call.
 */
namespace Orvane;

/// <summary>Covers something until some bundles are there that somebody else fetches.</summary>
public sealed class BundleDownloadListener : Component
{
    /// <summary>Full while nothing has come.</summary>
    public Image? m_progressBar;

    string[] m_bundleNames = [];

    public bool needDownload { get; private set; }
    public Action? onDownloadCompleted { get; set; }

    static AssetManager Assets => AssetManager.Instance;

    public void ListenerStart(string[]? _bundleNames)
    {
        m_bundleNames = _bundleNames ?? [];
        needDownload = !m_bundleNames.All(Assets.IsAssetBundleAvailable);
        if (needDownload)
        {
            StartRoutine(Watch());
        }
        else
        {
            End();
        }
    }

    /// <summary>Uncovers it.</summary>
    public void End()
    {
        Object.ActiveSelf = false;
        needDownload = false;
        onDownloadCompleted?.Invoke();
    }

    protected override void OnActivate()
    {
        // needDownload stays true from ListenerStart until End, so an activation during the wait
        // starts the watching, and one before or after it does nothing.
        if (needDownload)
        {
            StartRoutine(Watch());
        }
    }

    IEnumerator Watch()
    {
        float progress;
        do
        {
            progress = Progress();
            m_progressBar?.FillAmount = 1 - progress;
            yield return null;
        }
        while (progress < 1);
        End();
    }

    /// <summary>Of all bytes. What neither comes nor has come counts nothing.</summary>
    float Progress()
    {
        long total = 0, done = 0;
        foreach (string name in m_bundleNames)
        {
            long size = Assets.GetSizeOfAssetBundleBytes(name);
            float progress = Assets.GetDownloadProgress(name);
            total += size;
            done += Assets.IsAssetBundleDownloadActiveOrPending(name) ? (long)(size * (double)progress) : progress == 1 ? size : 0;
        }
        // No names count as complete, but a total of 0 bytes as nothing done, so Watch goes on.
        // Two bundles of 100 bytes, one half loaded and one not requested, give 50 / 200 = .25.
        return m_bundleNames.Length == 0 ? 1 : total == 0 ? 0 : (float)((double)done / total);
    }
}
