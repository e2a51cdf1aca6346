using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow;

/// <summary>The tools at work: the window, the log that it shows, and what it knows of the program's classes.</summary>
public sealed class DebugService(int logHistoryLength, int canvasSortingOrder) : IDebugService
{
    readonly Lazy<DebugAttributeMapping> mapping = new(() => new DebugAttributeMapping(App.Current.Assets.Types));
    UI.DebugOverlay overlay = UI.DebugOverlay.Create(canvasSortingOrder);

    /// <summary>One that a tester has closed for good comes anew.</summary>
    public IDebugOverlay DebugOverlay => overlay.IsAlive ? overlay : overlay = UI.DebugOverlay.Create(canvasSortingOrder);
    public ILogHistory LogHistory { get; } = new LogHistoryService(logHistoryLength);

    public bool TryGetAttributeMapping([NotNullWhen(true)] out IDebugAttributeMapping? mapping)
    {
        mapping = this.mapping.Value;
        return true;
    }

    public void Dispose()
    {
        if (overlay.IsAlive)
        {
            overlay.DestroyDebugOverlay();
        }
        LogHistory.Dispose();
    }
}
