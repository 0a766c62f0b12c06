namespace Longball.Game.Core;

// What a league of full matches keeps, beside the registry of the derby.
public static partial class P12_GLOBAL
{
    public static RecordManager RECORD_MANAGER { get; private set; } = new();

    public static TeamRecordManager TEAM_RECORD_MANAGER { get; private set; } = new();

    public static PlayerRecordManager PLAYER_RECORD_MANAGER { get; private set; } = new();

    public static EmitManager EMIT { get; private set; } = new();

    /// <summary>Begins with empty records.</summary>
    public static void After_Patch_Initilaize()
    {
        RECORD_MANAGER = new RecordManager();
        TEAM_RECORD_MANAGER = new TeamRecordManager();
        PLAYER_RECORD_MANAGER = new PlayerRecordManager();
        EMIT = new EmitManager();
    }
}
