/*
 * Judges from the machine's own network interfaces how others might be reached, without sending
 * anything. ReachabilityOf settles loopback addresses itself and leaves the rest to Reachability,
 * which repeats the last answer for a second before Ask looks again.
 */
using System.Net.NetworkInformation;

namespace Engine;

/// <summary>How the machine reaches others.</summary>
public enum Reachability { None, MobileNetwork, LocalNetwork }

/// <summary>What the system says about the network.</summary>
public static class Network
{
    static readonly TimeSpan believed = TimeSpan.FromSeconds(1);
    static long askedAt;
    static Reachability answer;

    /// <summary>An address of this very machine is always within reach.</summary>
    public static Reachability ReachabilityOf(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.IsLoopback ? Reachability.LocalNetwork : Reachability;

    public static Reachability Reachability
    {
        get
        {
            // An askedAt of 0 means that nothing was asked yet.
            if (askedAt == 0 || TimeProvider.System.GetElapsedTime(askedAt) > believed)
            {
                (askedAt, answer) = (TimeProvider.System.GetTimestamp(), Ask());
            }
            return answer;
        }
    }

    static Reachability Ask()
    {
        try
        {
            // Leaves out only what is surely down, so an interface of unknown status counts.
            var ways = NetworkInterface.GetAllNetworkInterfaces()
                .Where(way => way is { OperationalStatus: not OperationalStatus.Down, NetworkInterfaceType: not (NetworkInterfaceType.Loopback or NetworkInterfaceType.Tunnel) })
                .Select(way => way.NetworkInterfaceType).ToArray();
            // Empty must be tested first: All is true of an empty array and would give
            // MobileNetwork. One other interface beside the mobile ones makes it LocalNetwork.
            return ways.Length == 0 ? Reachability.None
                : ways.All(way => way is NetworkInterfaceType.Wwanpp or NetworkInterfaceType.Wwanpp2)
                ? Reachability.MobileNetwork : Reachability.LocalNetwork;
        }
        catch (NetworkInformationException)
        {
            return Reachability.LocalNetwork;       // a system that won't say: whoever tries will see
        }
    }
}
