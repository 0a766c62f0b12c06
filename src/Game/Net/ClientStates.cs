namespace Longball.Game.Net;

/// <summary>The events that the socket reports to the main thread.</summary>
public enum ORTCPEventType
{
    None,
    Connecting,
    Connected,
    Disconnected,
    ForceDisconnected,
    ConnectionRefused,
    DataReceived,
    CannotReConnect,
    CannotConnectRefused,
}

/// <summary>The state of the socket.</summary>
public enum ORTCPClientState
{
    stConnecting,
    stConnected,
    stDisconnected,
    stForceDisconnect,
    max,
}

/// <summary>The state of the transport.</summary>
public enum SERVER_STATUS
{
    NONE,
    TRY_CONNECT,
    CONNECT,
    DISCONNECT,
    FORCE_DISCONNECT,
    QUIT,
    MAX,
}

/// <summary>The server that the current or next connection leads to.</summary>
public enum ESERVER_TYPE
{
    eST_MAIN_SERVER,
    eST_MAIN_2_GAME_CHANNEL,
    eST_GAME_2_BATTLE_CHANNEL,
    eST_BATTLE_2_GAME_CHANNEL,
    eST_GAME_CHANNEL,
    eST_BATTLE_CHANNEL,
}

/// <summary>Which main server the client uses.</summary>
public enum enumConnectServerType
{
    Service,
    inside,
    branch,
    developer,
}
