namespace Longball.Game.Net;

/// <summary>The payload cipher named in a frame's header.</summary>
public enum PACKET_ENCRYPT_TYPE : byte
{
    PACKET_ENCRYPT_NONE = 10,
    PACKET_ENCRYPT_AESCIPHER = 26,
    PACKET_ENCRYPT_XOR = 42,
}

/// <summary>The kind of sign-in that an account belongs to.</summary>
public enum GAME_ACCOUNT_TYPE : byte
{
    ACCOUNT_GUEST,
    ACCOUNT_GOOGLE,
    ACCOUNT_FACEBOOK,
    ACCOUNT_APPLE,
    eGAT_MAX,
}
