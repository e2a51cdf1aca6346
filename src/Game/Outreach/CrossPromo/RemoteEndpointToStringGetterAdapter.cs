/*
 * Turns an endpoint's steps into steps of text; a step without content gives null.
 */
namespace Wrenfield.Crosspromo;

public sealed class RemoteEndpointToStringGetterAdapter(IRemoteContentEndpoint endpoint) : IStringGetter
{
    public IEnumerator<string?> Get() => endpoint.Get().Select(content => content?.Content);
}
