using System.Diagnostics.CodeAnalysis;

namespace Wrenfield.DebugWindow;

public interface IDebugService : IDisposable
{
    IDebugOverlay DebugOverlay { get; }
    ILogHistory LogHistory { get; }

    /// <summary>Which members of the program's classes the window shows.</summary>
    bool TryGetAttributeMapping([NotNullWhen(true)] out IDebugAttributeMapping? mapping);
}
