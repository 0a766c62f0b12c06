namespace Longball.Game.Match;

/// <summary>Numbers that the server keeps to and the game shows.</summary>
public static class SharedRules
{
    /// <summary>The pitches of a derby, without those of its fevers.</summary>
    public const int DerbyPitches = 13;
    public const int FeverSeconds = 20;

    public const int FullTickets = 10;
    public const int TicketRechargeSeconds = 1200;

    public const int TopAceGrade = 5;

    /// <summary>What a pack pays for each card of an ace who is finished.</summary>
    public const int GoldForNeedlessAceCard = 500;

    /// <summary>What any other reward pays for one.</summary>
    public const int RubiesForNeedlessAceCard = 150;

    /// <summary>What a bag, a parcel or a kit pays for each piece that could only be one that the player has.</summary>
    public const int RubiesForOwnedGear = 100;

    /// <summary>What a held stage puts into the gold box in an hour, as a share of the fee for a battle there.</summary>
    public const double HourlyShareOfFee = 0.05;

    /// <summary>The emblem item that stands for "no emblem".</summary>
    public const uint BlankEmblemItem = 40000264;

    /// <summary>Reported by a battle for which no pitcher can be spared.</summary>
    public const byte NoPitcherSlot = byte.MaxValue;

    /// <summary>The stats of the own player that take the points of his levels, and the goal that each counts for.</summary>
    public static readonly IReadOnlyDictionary<NMPLAYER_STAT, E_ACHIEVEMENT_CONDITION_TYPE> PointGoals =
        new Dictionary<NMPLAYER_STAT, E_ACHIEVEMENT_CONDITION_TYPE>
        {
            [NMPLAYER_STAT.E_CONTACT] = E_ACHIEVEMENT_CONDITION_TYPE.E_B_CONTACT_STAT_UP,
            [NMPLAYER_STAT.E_POWER] = E_ACHIEVEMENT_CONDITION_TYPE.E_B_POWER_STAT_UP,
            [NMPLAYER_STAT.E_MENTAL] = E_ACHIEVEMENT_CONDITION_TYPE.E_B_STRENGTH_STAT_UP,
        };

    private static readonly int[] s_starsForSlots = [20, 60];

    /// <summary>The places of the rotation that stars open beside the first.</summary>
    public static byte ExtraPitcherSlots(int stars) => (byte)s_starsForSlots.Count(needed => stars >= needed);

    /// <param name="slot">From 1; 0 is open from the start.</param>
    public static int StarsForPitcherSlot(int slot) => s_starsForSlots[slot - 1];

    public static GAME_RESULT_TYPE ResultOf(int own, int other) => own.CompareTo(other) switch
    {
        > 0 => GAME_RESULT_TYPE.eGRT_WIN,
        < 0 => GAME_RESULT_TYPE.eGRT_LOSE,
        _ => GAME_RESULT_TYPE.eGRT_DRAW,
    };
}
