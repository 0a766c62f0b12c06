using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Longball.Server;

/// <summary>The networks that this machine is in at the moment.</summary>
internal static class Networks
{
    /// <summary>
    /// How the hardware addresses begin that Hyper-V, VMware and VirtualBox give to the networks they simulate.
    /// </summary>
    private static readonly string[] s_simulated = ["00155D", "005056", "0A0027"];

    /// <summary>
    /// Where others may reach this machine. Cable and Wi-Fi with a router come first: most friends are there. Then come VPNs, and
    /// whatever else may lead to somebody.
    /// </summary>
    public static IEnumerable<IPAddress> OwnAddresses() =>
        from network in NetworkInterface.GetAllNetworkInterfaces()
        where network.OperationalStatus is OperationalStatus.Up or OperationalStatus.Unknown
        let properties = network.GetIPProperties()
        let hasRouter = properties.GatewayAddresses.Count > 0
        where hasRouter || !IsWithinMachine(network)
        orderby hasRouter && IsCableOrWireless(network) descending
        from own in properties.UnicastAddresses
        where own.Address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(own.Address)
            && !IsMadeUp(own.Address)
        select own.Address;

    private static bool IsCableOrWireless(NetworkInterface network) =>
        network.NetworkInterfaceType is NetworkInterfaceType.Ethernet or NetworkInterfaceType.Wireless80211;

    /// <summary>Without a router, the others in a simulated network, or on Linux on a bridge, are simulated machines.</summary>
    private static bool IsWithinMachine(NetworkInterface network)
    {
        string hardware = $"{network.GetPhysicalAddress()}";
        return s_simulated.Any(maker => hardware.StartsWith(maker, StringComparison.Ordinal))
            || Directory.Exists($"/sys/class/net/{network.Name}/bridge");
    }

    /// <summary>A machine gives itself such an address where nobody else gives it one.</summary>
    private static bool IsMadeUp(IPAddress address) => address.GetAddressBytes() is [169, 254, ..];
}
