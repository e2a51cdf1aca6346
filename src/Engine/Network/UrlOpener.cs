using System.Diagnostics;

namespace Engine;

/// <summary>Shows an address in the system's own program for it, a browser or a mail program.</summary>
public interface IUrlOpener
{
    void Open(Uri address);
}

/// <summary>Hands the address over as one argument, never through a command line.</summary>
public sealed class SystemUrlOpener : IUrlOpener
{
    public void Open(Uri address)
    {
        var start = OperatingSystem.IsWindows() ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
        using var _ = Process.Start(start);
    }
}
