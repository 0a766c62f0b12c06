namespace Longball.Game.Match;

/// <summary>Rules that the server and the game share.</summary>
public static class SharedRules
{
    /// <summary>Number of pitches in a derby, without those during fever.</summary>
    public const int DerbyPitches = 13;
    public const int FeverSeconds = 20;

    public const int FullTickets = 10;
    public const int TicketRechargeSeconds = 1200;

    public const int TopAceGrade = 5;

    /// <summary>
    /// Gold for each card of the user's own player once he is fully developed: for leftover copies, and for cards from packs.
    /// </summary>
    public const int GoldForNeedlessAceCard = 500;

    /// <summary>Rubies for each card of the user's own player that is not from a pack, once he is fully developed.</summary>
    public const int RubiesForNeedlessAceCard = 150;

    /// <summary>Rubies that a bag, a parcel or a kit gives in place of a piece of gear that could only be a duplicate.</summary>
    public const int RubiesForOwnedGear = 100;

    /// <summary>Share of a held stage's battle fee that goes into the gold box every hour.</summary>
    public const double HourlyShareOfFee = 0.05;

    /// <summary>The emblem item that stands for "no emblem".</summary>
    public const uint BlankEmblemItem = 40000264;

    /// <summary>The pitcher slot that a battle reports if none was chosen and every pitcher already holds a stage.</summary>
    public const byte NoPitcherSlot = byte.MaxValue;

    /// <summary>
    /// For each stat of the user's own player that points can raise: the achievement type that counts these points.
    /// </summary>
    public static readonly IReadOnlyDictionary<NMPLAYER_STAT, E_ACHIEVEMENT_CONDITION_TYPE> PointGoals =
        new Dictionary<NMPLAYER_STAT, E_ACHIEVEMENT_CONDITION_TYPE>
        {
            [NMPLAYER_STAT.E_CONTACT] = E_ACHIEVEMENT_CONDITION_TYPE.E_B_CONTACT_STAT_UP,
            [NMPLAYER_STAT.E_POWER] = E_ACHIEVEMENT_CONDITION_TYPE.E_B_POWER_STAT_UP,
            [NMPLAYER_STAT.E_MENTAL] = E_ACHIEVEMENT_CONDITION_TYPE.E_B_STRENGTH_STAT_UP,
        };

    private static readonly int[] s_starsForSlots = [20, 60];

    /// <summary>Number of pitcher slots that this many stars open, besides the first.</summary>
    public static byte ExtraPitcherSlots(int stars) => (byte)s_starsForSlots.Count(needed => stars >= needed);

    /// <param name="slot">Slot number from 1; slot 0 is always open.</param>
    public static int StarsForPitcherSlot(int slot) => s_starsForSlots[slot - 1];

    public static GAME_RESULT_TYPE ResultOf(int own, int other) => own.CompareTo(other) switch
    {
        > 0 => GAME_RESULT_TYPE.eGRT_WIN,
        < 0 => GAME_RESULT_TYPE.eGRT_LOSE,
        _ => GAME_RESULT_TYPE.eGRT_DRAW,
    };
}
