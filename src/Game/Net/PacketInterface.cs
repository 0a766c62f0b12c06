namespace Longball.Game.Net;

/// <summary>A receiver of connection events and packets: the network client, and behind it the play manager.</summary>
public interface PacketInterface
{
    void OnConnectionEvent(ORTCPEventType eventType);

    /// <summary>During this call, <see cref="NetworkClient.Read{T}"/> returns the packet.</summary>
    void OnProcessPacket(PACKET_TYPE type);
}
