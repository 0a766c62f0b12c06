namespace Longball.Game.Net;

/// <summary>The values that client and server must agree on before they talk.</summary>
public static class Protocol
{
    public const byte Version = (byte)PACKET_TYPE.R_PTCL_VERSION;

    /// <summary>The result of any request that the server could not carry out, for example because its disk is full.</summary>
    public const byte NotSaved = 101;

    /// <summary>
    /// Identifies the protocol in the key exchange. It is no secret. LONGBALL_PROTOCOL_ID sets another one, for another server.
    /// </summary>
    public static Guid Id { get; } = Guid.TryParse(Environment.GetEnvironmentVariable("LONGBALL_PROTOCOL_ID"), out Guid id)
        ? id
        : new Guid("676e6f4c-6162-4c6c-8000-000000000043");
}
