namespace Longball.Game.Core;

// What a league of full matches keeps, beside the registry of the derby.
public static partial class P12_GLOBAL
{
    private static uint[] s_RandomReward = new uint[3];

    public static RecordManager RECORD_MANAGER { get; private set; } = new();

    public static TeamRecordManager TEAM_RECORD_MANAGER { get; private set; } = new();

    public static PlayerRecordManager PLAYER_RECORD_MANAGER { get; private set; } = new();

    /// <summary>The user's own season.</summary>
    public static SD_USER_SEASON_INFO SEASON { get; private set; } = new();

    /// <summary>Begins with empty records and without rewards.</summary>
    public static void After_Patch_Initilaize()
    {
        RECORD_MANAGER = new RecordManager();
        TEAM_RECORD_MANAGER = new TeamRecordManager();
        PLAYER_RECORD_MANAGER = new PlayerRecordManager();
        SEASON = new SD_USER_SEASON_INFO();
        s_RandomReward = new uint[3];
    }

    /// <summary>Notes one of the three rewards that a match has drawn. There is no place for others.</summary>
    public static void SetRandomReward(int btIndex, uint RewardID)
    {
        if (btIndex >= 0 && btIndex < s_RandomReward.Length)
        {
            s_RandomReward[btIndex] = RewardID;
        }
    }

    /// <summary>0 where none was drawn.</summary>
    public static uint GetRandomReward(int btIndex) => s_RandomReward.ElementAtOrDefault(btIndex);
}
