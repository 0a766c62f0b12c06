namespace Longball.Server;

/// <summary>Ids of the items that the server's rules use. The tables describe these items.</summary>
internal static class ItemIds
{
    public const int Gems = 1;
    public const int Gold = 2;
    public const int Rubies = 3;
    public const int Tickets = 5;

    public const int ClubhouseBag = 7301;
    public const int Parcel = 7302;
    public const int MondayLetter = 7401;
    public const int OpeningDayPack = 7501;
    public const int FreePack = 7601;

    // Base ids of items that exist for each club. Add the club's number, 1 to 10.
    public const int ClubPacks = 7200;
    public const int ClubGoldPacks = 7210;
    public const int ClubKits = 7310;
    private const int ClubCaps = 21000100;
    private const int ClubTops = 22000100;
    private const int ClubTrousers = 23000100;

    public static int ClubEmblem(int club) => (int)SharedRules.BlankEmblemItem + club;

    public static int[] ClubKit(int club) => [ClubCaps + club, ClubTops + club, ClubTrousers + club, ClubEmblem(club)];

    /// <summary>Returns the club number of an item with the base id <paramref name="series"/>; null for other items.</summary>
    public static int? ClubOf(int itemId, int series) => itemId - series is >= 1 and <= 10 and int club ? club : null;
}
