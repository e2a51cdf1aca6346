namespace Wrenfield.RemoteServicesToolkit;

/// <summary>A picture on its way. Each step asks how far it is.</summary>
public interface ITextureDownloadRequest : IEnumerator
{
    /// <summary>Can be there from the start, when the picture is known. null after the last step when it could not be had.</summary>
    Texture? Texture { get; }
}
