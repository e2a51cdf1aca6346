/*
 * Lets a program call the debug service without having a window. The service creates one overlay
 * and one log history and hands out the same two each time; the overlay's methods are empty and
 * the history has no messages. Callers still have to handle a missing attribute mapping and a null
 * canvas.
 */
using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow;

/// <summary>Takes every call and does nothing.</summary>
public sealed class NullDebugService : IDebugService
{
    public IDebugOverlay DebugOverlay { get; } = new NullDebugOverlay();
    public ILogHistory LogHistory { get; } = new NullLogHistoryService();

    public bool TryGetAttributeMapping([NotNullWhen(true)] out IDebugAttributeMapping? mapping)
    {
        // Null is allowed here only because the result is false, as the attribute on the parameter
        // promises.
        mapping = null;
        return false;
    }

    public void Dispose() { }
}

sealed class NullDebugOverlay : IDebugOverlay
{
    public void Show() { }
    public void Hide() { }
    public void SetIconAlignment(IconAlignment iconAlignment) { }
    /// <summary>
    /// The trimmer wants the attribute on T to be the same on an interface method and its
    /// implementation, though nothing is read here.
    /// </summary>
    public void AddObjectInstanceAsTab<[DynamicallyAccessedMembers(MemberBindingFlags.Shown)] T>(T instance, string? title) where T : class { }
    public void RemoveObjectInstanceTab(object instance) { }
    public void AddViewForDataProvider(IDataProvider dataProvider) { }
    public void RemoveViewForDataProvider(IDataProvider dataProvider) { }
    public void AddViewFactory(IEngineMemberViewFactory viewFactory) { }
    public Canvas? GetRootDebugCanvas() => null;
    public void DestroyDebugOverlay() { }
}

sealed class NullLogHistoryService : ILogHistory
{
    public int Count => 0;
    /// <summary>
    /// Handlers are dropped, not stored, so a subscription keeps no object alive.
    /// </summary>
    public event Action<LogMessage> LogReceived { add { } remove { } }
    public IEnumerator<LogMessage> GetEnumerator() => Enumerable.Empty<LogMessage>().GetEnumerator();
    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
    public void Dispose() { }
}
