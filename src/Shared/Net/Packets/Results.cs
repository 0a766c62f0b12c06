namespace Longball.Game.Net;

// The results that game and server both tell apart by name. In every answer 0 is success, 100 a request against the rules,
// and 101 one whose outcome could not be stored.

/// <summary>What the game says of results without looking at the answer.</summary>
public static class Result
{
    /// <summary>At the end of a list of refusals: every result that does not stand before it.</summary>
    public const byte AnyOther = byte.MaxValue;

    /// <summary>The line was lost before the answer came. No server sends this.</summary>
    public const byte LineLost = byte.MaxValue - 1;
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

/// <summary>Why there is no way back from a battle channel.</summary>
public static class ChannelResult
{
    public const byte Full = 1;
}

/// <summary>What the answers around a versus match say.</summary>
public static class VersusResult
{
    /// <summary>To a search: an opponent was waiting, so this is no refusal.</summary>
    public const byte Joined = 1;

    /// <summary>To a wish to leave: a person has just been found as the opponent.</summary>
    public const byte AlreadyPaired = 1;

    /// <summary>The league is shut for this team.</summary>
    public const byte Closed = 2;
    public const byte NotEnoughGold = 3;

    /// <summary>
    /// To a wish for a computer opponent: a person has just been found, or may soon be. The game takes no notice. If nobody
    /// comes, the same answer follows once more, with the opponent.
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

    /// <summary>For another nation.</summary>
    public const byte NotEnoughGems = 10;
    public const byte Refused = 30;
}

/// <summary>Why a purchase in the shop failed.</summary>
public static class ShopResult
{
    /// <summary>Of gold, whose answer gives no reason.</summary>
    public const byte Refused = 1;
    public const byte NotEnoughMoney = 3;
    public const byte NoSuchProduct = 4;

    /// <summary>Of a sponsor, who pays by a rule of his own.</summary>
    public const byte SponsorWaits = 5;
}

/// <summary>Why a package stays closed, or tickets were not sold.</summary>
public static class PackageResult
{
    public const byte NotEnoughMoney = 3;

    /// <summary>To open a slot before its time.</summary>
    public const byte NotEnoughGems = 7;

    /// <summary>The slot's time is not up, whatever the game has counted. The answer tells how long it still takes.</summary>
    public const byte TooEarly = 8;
}

/// <summary>Why a booster was not sold.</summary>
public static class BoosterResult
{
    public const byte NotEnoughMoney = 3;
}

/// <summary>Why a buff for a nation was not sold.</summary>
public static class BuffResult
{
    public const byte NotEnoughGems = 3;
    public const byte NotEnoughGold = 4;
    public const byte NoSuchProduct = 6;
    public const byte AlreadyRunning = 10;
}

/// <summary>Why a game did not begin, or its report was not accepted.</summary>
public static class GameResult
{
    public const byte NoTickets = 1;

    /// <summary>For a battle.</summary>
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

/// <summary>Why an achievement was not paid.</summary>
public static class AchievementResult
{
    public const byte NotComplete = 1;
}

/// <summary>Why two players did not change places.</summary>
public static class SwapResult
{
    public const byte CardNotFound = 2;
    public const byte WrongPlace = 3;
    public const byte PlaceClosed = 4;
    public const byte HoldsStage = 7;
}

/// <summary>Why a player did not grow.</summary>
public static class GrowthResult
{
    public const byte NotEnoughGold = 3;

    /// <summary>His level, or the number of his spare copies, is too low.</summary>
    public const byte NotReady = 6;
    public const byte TrainingTooDear = 30;

    /// <summary>He needs fewer copies than were to be trained.</summary>
    public const byte NoCopyMissing = 40;
}

/// <summary>Why no talent was drawn.</summary>
public static class TalentResult
{
    public const byte NotEnoughMoney = 3;
}

/// <summary>Why a look was not changed.</summary>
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

/// <summary>Why a coupon was not paid.</summary>
public static class CouponResult
{
    public const byte Used = 1;
}
