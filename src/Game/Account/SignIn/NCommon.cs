namespace Longball.Game.Account;

/// <summary>Terms that the game shares with the platform.</summary>
public static class NCommon
{
    /// <summary>How a sign-in box was left.</summary>
    public enum ResultLogin
    {
        SUCCESS,
        CANCELLED,
    }

    /// <summary>Whose account the player signs in with. The numbers are stored.</summary>
    public enum LoginType
    {
        NONE,
        GOOGLE,
        GOOGLEPLAY,
        FACEBOOK,
        NAVER,
        GAMECENTER,
        TWITTER,
        LINE,
        APPLE,
        GUEST,
        THIRDPARTYSDK,
    }
}
