namespace Longball.Game.Core;

// Records, season and rewards of a league of nine-player matches.
public static partial class P12_GLOBAL
{
    private static uint[] s_RandomReward = new uint[3];

    public static RecordManager RECORD_MANAGER { get; private set; } = new();

    public static TeamRecordManager TEAM_RECORD_MANAGER { get; private set; } = new();

    public static PlayerRecordManager PLAYER_RECORD_MANAGER { get; private set; } = new();

    /// <summary>The user's own season.</summary>
    public static SD_USER_SEASON_INFO SEASON { get; private set; } = new();

    /// <summary>Resets the records, the season and the rewards.</summary>
    public static void After_Patch_Initilaize()
    {
        RECORD_MANAGER = new RecordManager();
        TEAM_RECORD_MANAGER = new TeamRecordManager();
        PLAYER_RECORD_MANAGER = new PlayerRecordManager();
        SEASON = new SD_USER_SEASON_INFO();
        s_RandomReward = new uint[3];
    }

    /// <summary>Stores one of the three random rewards of a match. Other indices are ignored.</summary>
    public static void SetRandomReward(int btIndex, uint RewardID)
    {
        if (btIndex >= 0 && btIndex < s_RandomReward.Length)
        {
            s_RandomReward[btIndex] = RewardID;
        }
    }

    /// <summary>Returns 0 if no reward was drawn for the index.</summary>
    public static uint GetRandomReward(int btIndex) => s_RandomReward.ElementAtOrDefault(btIndex);
}
