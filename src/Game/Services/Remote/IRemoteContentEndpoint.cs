namespace Wrenfield.RemoteServicesToolkit;

/// <summary>An address from which a text comes.</summary>
public interface IRemoteContentEndpoint
{
    string Url { get; }

    /// <summary>Asks for it now. The steps end without a result when it fails.</summary>
    IEnumerator<RemoteContent?> Get();
}
