namespace Longball.Game.Net;

// The results that game and server both tell apart by name. In every answer 0 is success, 100 a request against the rules,
// and 101 one whose outcome could not be stored.

/// <summary>What the game says of results without looking at the answer.</summary>
public static class Result
{
    /// <summary>At the end of a list of refusals: every result that does not stand before it.</summary>
    public const byte AnyOther = byte.MaxValue;
}

/// <summary>What the answers about an account say.</summary>
public static class LoginResult
{
    /// <summary>To a request for a new key: there is an account already, and this is its key.</summary>
    public const byte Exists = 1;
    public const byte NotFound = 1;

    /// <summary>The game takes no notice of this answer.</summary>
    public const byte Ignored = 2;
    public const byte NoTeam = 3;
    public const byte WrongVersion = 4;
    public const byte Unavailable = 8;
    public const byte Blocked = 99;
}

/// <summary>Why a team was not founded.</summary>
public static class TeamResult
{
    public const byte NameTaken = 1;
    public const byte NameInvalid = 2;
    public const byte Refused = 30;
}

/// <summary>Why a purchase in the shop failed.</summary>
public static class ShopResult
{
    public const byte NotEnoughMoney = 3;
    public const byte NoSuchProduct = 4;
}

/// <summary>Why the gold box was not enlarged.</summary>
public static class GoldBoxResult
{
    public const byte NotEnoughGold = 1;
    public const byte NotEnoughGems = 2;
}
