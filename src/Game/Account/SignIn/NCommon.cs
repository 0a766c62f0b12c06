namespace Longball.Game.Account;

public static class NCommon
{
    /// <summary>How the player left the sign-in dialog.</summary>
    public enum ResultLogin
    {
        SUCCESS,
        CANCELLED,
    }

    /// <summary>The provider of the account that the player signs in with. The values are saved.</summary>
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
