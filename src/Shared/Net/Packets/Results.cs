namespace Longball.Game.Net;

// Result codes by name. 0 always means success, 100 that the request breaks the rules, and 101 that the server failed, for
// example to store the outcome.

/// <summary>Codes that the game uses itself, and no server sends.</summary>
public static class Result
{
    /// <summary>
    /// For the end of a list of refusals: matches every result that is not listed before it. Also the result of a request that
    /// was not sent, or that the server does not know.
    /// </summary>
    public const byte AnyOther = byte.MaxValue;

    /// <summary>The connection was lost before the answer came.</summary>
    public const byte ConnectionLost = byte.MaxValue - 1;
}

/// <summary>Results of requests about an account.</summary>
public static class LoginResult
{
    /// <summary>
    /// For a key request: the account already exists. For a link request: it has another team. The answer contains a key to the
    /// account.
    /// </summary>
    public const byte Exists = 1;
    public const byte NotFound = 1;

    /// <summary>The game ignores this result of a login on a game channel, except when it reconnects.</summary>
    public const byte Ignored = 2;
    public const byte NoTeam = 3;
    public const byte WrongVersion = 4;
    public const byte Unavailable = 8;
    public const byte Blocked = 99;
}

/// <summary>Why a user cannot return from a battle channel to a game channel.</summary>
public static class ChannelResult
{
    public const byte Full = 1;
}

/// <summary>Results of requests about a versus match.</summary>
public static class VersusResult
{
    /// <summary>For a search: an opponent was already waiting. This is no refusal.</summary>
    public const byte Joined = 1;

    /// <summary>The player cannot leave the lobby, as he has already been paired with a person.</summary>
    public const byte AlreadyPaired = 1;

    /// <summary>The league is closed to this team.</summary>
    public const byte Closed = 2;
    public const byte NotEnoughGold = 3;

    /// <summary>
    /// No computer opponent yet, because a person has joined or may still join. The game ignores this result and keeps waiting.
    /// If nobody joins, the server sends a second answer with a computer opponent.
    /// </summary>
    public const byte PersonFirst = 4;
    public const byte NoOpponent = 5;
    public const byte NoTickets = 6;
}

/// <summary>Why a team was not founded or changed.</summary>
public static class TeamResult
{
    public const byte NameTaken = 1;
    public const byte NameInvalid = 2;
    public const byte NameReserved = 10;

    /// <summary>The player cannot pay for the team's new nation. The game also understands it for a new name.</summary>
    public const byte NotEnoughGems = 10;
    public const byte Refused = 30;
}

/// <summary>Why a purchase in the shop failed.</summary>
public static class ShopResult
{
    /// <summary>A purchase of gold or rubies failed: the product does not exist, or the player has too few gems.</summary>
    public const byte Refused = 1;
    public const byte NotEnoughMoney = 3;
    public const byte NoSuchProduct = 4;

    /// <summary>The sponsor has nothing to give now.</summary>
    public const byte SponsorWaits = 5;
}

/// <summary>Why a package was not opened, or tickets were not added.</summary>
public static class PackageResult
{
    public const byte NotEnoughMoney = 3;

    /// <summary>The player cannot pay for opening a slot before its time is up.</summary>
    public const byte NotEnoughGems = 7;

    /// <summary>By the server's clock, the slot's time is not up. The answer holds the time that is left.</summary>
    public const byte TooEarly = 8;
}

/// <summary>Why a booster was not sold.</summary>
public static class BoosterResult
{
    public const byte NotEnoughMoney = 3;
}

/// <summary>Why a boost for a nation was not sold.</summary>
public static class BuffResult
{
    public const byte NotEnoughGems = 3;
    public const byte NotEnoughGold = 4;
    public const byte NoSuchProduct = 6;
    public const byte AlreadyRunning = 10;
}

/// <summary>Results of the requests that begin or end a game.</summary>
public static class GameResult
{
    public const byte NoTickets = 1;
    public const byte NotEnoughGold = 2;

    /// <summary>The stage was lost. The result panel says so; it needs no message.</summary>
    public const byte NoGoalMet = 6;
}

/// <summary>Why a letter's gift was not given.</summary>
public static class MailResult
{
    public const byte NoSuchMail = 1;
    public const byte StorageFull = 2;
    public const byte Expired = 3;
}

/// <summary>Why an achievement's reward was not given.</summary>
public static class AchievementResult
{
    public const byte NotComplete = 1;
}

/// <summary>Why a pitcher in the rotation was not replaced.</summary>
public static class SwapResult
{
    public const byte CardNotFound = 2;
    public const byte WrongPlace = 3;
    public const byte PlaceClosed = 4;
    public const byte HoldsStage = 7;
}

/// <summary>Why a player's level, grade, copies or points were not changed.</summary>
public static class GrowthResult
{
    public const byte NotEnoughGold = 3;

    /// <summary>The player needs more spare copies or levels first, or cannot grow any more.</summary>
    public const byte NotReady = 6;
    public const byte TrainingTooDear = 30;

    /// <summary>The request asks for more copies than the card still needs for its next level.</summary>
    public const byte NoCopyMissing = 40;
}

/// <summary>Why a talent was not bought.</summary>
public static class TalentResult
{
    public const byte NotEnoughMoney = 3;
}

/// <summary>Why a look or the team's name was not changed.</summary>
public static class WardrobeResult
{
    public const byte NotEnoughMoney = 2;
}

/// <summary>Why the gold box was not enlarged.</summary>
public static class GoldBoxResult
{
    public const byte NotEnoughGold = 1;
    public const byte NotEnoughGems = 2;
}

/// <summary>Why a coupon's gift was not given.</summary>
public static class CouponResult
{
    public const byte Used = 1;
}
