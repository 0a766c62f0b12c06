using static Longball.Game.Cards.PLAYER_RECORD_TYPE;

namespace Longball.Game.Cards;

/// <summary>The player that a record belongs to.</summary>
public sealed class SD_CALC_PLAYER_BASE
{
    public uint m_CardUID;
    public uint m_TblCardID;
    public uint m_TeamDBKey;
    public int m_Level;
    public bool m_IsPitcher;
    public string m_playerName = "";

    /// <summary>Identifies the player by his team and his id in the card table.</summary>
    public ulong Key => BuildCompositeID.ConvertToLID(m_TeamDBKey, m_TblCardID);
}

/// <summary>The counters of one player in a league. Batters and pitchers use the same sixteen slots.</summary>
public sealed class PlayerRecordData(SD_CALC_PLAYER_BASE baseInfo) : PlayerRecord(Places)
{
    private const int Places = 16;

    public SD_CALC_PLAYER_BASE PLAYER_BASE => baseInfo;

    protected override BattingLine Batting => new(
        GetRecord(ePRT_B_BATS), GetRecord(ePRT_B_HIT1), GetRecord(ePRT_B_HIT2), GetRecord(ePRT_B_HIT3),
        GetRecord(ePRT_B_HOMERUN), GetRecord(ePRT_B_BALLS), GetRecord(ePRT_B_SACRIFICE_HIT));

    protected override PitchingLine Pitching =>
        new(GetRecord(ePRT_P_OUTS), GetRecord(ePRT_P_RUNS), GetRecord(ePRT_P_HITS), GetRecord(ePRT_P_BALLS));

    public int GetRecord(PLAYER_RECORD_TYPE type) => m_RecordList[(int)type % Places];

    public void SetRecord(PLAYER_RECORD_TYPE type, int value) => m_RecordList[(int)type % Places] = value;

    public void AddRecord(PLAYER_RECORD_TYPE type, int value) => m_RecordList[(int)type % Places] += value;

    public bool IsPlayedPlayer(uint userIndex) => baseInfo.m_TeamDBKey == userIndex && GetRecord(ePRT_B_GAMES) > 0;
}
