/*
 * Evaluates the condition anew at each Get: true passes the call on, false hands out one shared,
 * already finished answer with an empty tag.
 */
namespace Wrenfield.RemoteServicesToolkit;

/// <summary>Answers by itself while nobody can be asked.</summary>
public sealed class ConditionalRemoteEndpointDecorator(IRemoteContentEndpoint decoratee, string defaultText, Func<bool> condition)
    : IRemoteContentEndpoint
{
    readonly CachedValueEnumerator<RemoteContent?> defaultContent = new(new RemoteContent("", defaultText));

    public string Url => decoratee.Url;
    public IEnumerator<RemoteContent?> Get() => condition() ? decoratee.Get() : defaultContent;
}
