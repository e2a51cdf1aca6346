namespace Wrenfield.DebugServer;

/// <summary>What a developer's browser could ask a staging build.</summary>
public interface IWebServiceContainer
{
    IReadOnlyList<IWebService> Services { get; }
    string LanAddress { get; }
    void AddService(IWebService service);
    void AddService(IUserFacingWebService service);
    void RemoveService(string endpoint);
}

/// <summary>No build listens to the network.</summary>
public sealed class NullWebServiceContainer : IWebServiceContainer
{
    public IReadOnlyList<IWebService> Services => [];
    public string LanAddress => "Not enabled.";
    public void AddService(IWebService service) { }
    public void AddService(IUserFacingWebService service) { }
    public void RemoveService(string endpoint) { }
}
