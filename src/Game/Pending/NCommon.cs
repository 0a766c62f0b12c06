namespace Longball.Game.Account;

public static class NCommon
{
    public enum LoginType { NONE = 0, GOOGLE = 1, APPLE = 8, GUEST = 9 }
}
