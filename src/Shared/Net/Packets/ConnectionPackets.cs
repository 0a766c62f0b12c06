using System.Net;

namespace Longball.Game.Net;

/// <summary>The client's first message on every connection, with the key for AES-encrypted payloads.</summary>
[Packet] public readonly record struct NET_CONNECT(Guid Protocol, [Gap(1), Fixed(16)] byte[] AesKey);
[Packet] public readonly record struct NET_CONNECT_RESULT(int ConnectionIndex, bool Success);

/// <summary>The version check on the main server. Result 1: maintenance.</summary>
[Packet(PACKET_ENCRYPT_TYPE.PACKET_ENCRYPT_AESCIPHER)]
public readonly record struct R_VERSION([Gap(1)] int ProtocolVersion, string AppVersion);
[Packet]
public readonly record struct A_VERSION(
    byte Result, [Always] byte ProtocolVersion, [Always, Gap(1)] bool TestAds, [Always, Gap(8)] long MaintenanceSeconds,
    [Always] byte Unused = 0);

/// <summary>Asks the main server for a game channel.</summary>
[Packet] public readonly record struct R_CHANNEL_INFO(int Unused = 0, ushort Unused2 = 0);
[Packet]
public readonly record struct A_CHANNEL_INFO(
    byte Result, [Always] IPAddress Address, [Always] ushort Port, [Always] ushort Unused = 0, [When(1)] string Message = "");

/// <summary>Asks a game channel for a battle channel. Result 1: not in service.</summary>
[Packet] public readonly record struct R_BATTLE_SERVER_INFO(int GameType, ushort Unused = 0);
[Packet] public readonly record struct A_BATTLE_SERVER_INFO(byte Result, [Always] IPAddress Address, [Always] ushort Port);

/// <summary>Asks a battle channel for the address of a game channel to return to.</summary>
[Packet] public readonly record struct R_GSERVER_CHANNEL_INFO(int Unused = 0, ushort Unused2 = 0);
[Packet] public readonly record struct A_GSERVER_CHANNEL_INFO(byte Result, [Always] IPAddress Address, [Always] ushort Port);

/// <summary>Asks to resume a lost connection.</summary>
[Packet] public readonly record struct R_CLIENT_RECONNECT(int ConnectionIndex, int UserIndex);
[Packet] public readonly record struct A_CLIENT_RECONNECT(byte Result, [Always] byte Unused = 0);

/// <summary>Keep-alive messages. <see cref="R_CLIENT_PING"/> is never answered.</summary>
[Packet] public readonly record struct R_CLIENT_PING;
[Packet] public readonly record struct R_BSERVER_CLIENT_PING([Gap(4)] float RealTime, float Unused = 0);
[Packet] public readonly record struct A_BSERVER_CLIENT_PING([Gap(1)] float RealTime, float Unused = 0);

/// <summary>Sent as the program quits.</summary>
[Packet] public readonly record struct N_FORCE_DISCONNECT;

/// <summary>The account has logged in somewhere else.</summary>
[Packet] public readonly record struct E_USER_LOGOUT(byte Unused);

/// <summary>A request went to a server that does not handle it.</summary>
[Packet] public readonly record struct N_NOT_GAMESERVER_PACKET(byte Reason, int PacketType);
