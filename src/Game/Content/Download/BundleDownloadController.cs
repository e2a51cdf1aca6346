namespace Orvane;

/// <summary>Lets a screen fetch one bundle.</summary>
public sealed class BundleDownloadController : Component
{
    Action<string>? m_onSuccess;
    Action<string, string>? m_onFailed;

    static AssetManager Assets => AssetManager.Instance;

    /// <param name="_onSuccess">Hears the bundle's name.</param>
    /// <param name="_onFailed">Hears the bundle's name and the reason, which the user has seen too.</param>
    public void Download(string _assetBundleName, Action<string>? _onSuccess, Action<string, string>? _onFailed)
    {
        (m_onSuccess, m_onFailed) = (_onSuccess, _onFailed);
        DialogString? problem = Assets.IsOffline ? DialogString.ErrorNoInternetConnection
            : string.IsNullOrWhiteSpace(_assetBundleName)
            || Assets.IsAssetBundleDownloadActiveOrPending(_assetBundleName) ? DialogString.ErrorDownloading : null;
        if (problem is { } code)
        {
            string text = code.GetLocalisedString();
            m_onFailed?.Invoke(_assetBundleName, text);
            GetService<IDialogService>()?.ShowError(text);
            return;
        }
        Assets.DownloadAssetBundlesAsync([_assetBundleName], name => m_onSuccess?.Invoke(name), (name, error) => m_onFailed?.Invoke(name, error));
    }
}
