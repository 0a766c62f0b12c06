namespace Longball.Game.Cards;

/// <summary>The counters of one card, by <see cref="BATTER_RECORD_TYPE"/> or <see cref="PITCHER_RECORD_TYPE"/>.</summary>
public sealed class PLAYER_CARD_RECORD(uint cardUID) : PlayerRecord(CardRecordBlock.Places)
{
    public uint m_CardUID => cardUID;

    protected override BattingLine Batting => new(
        this[BATTER_RECORD_TYPE.E_BATS], this[BATTER_RECORD_TYPE.E_HIT1], this[BATTER_RECORD_TYPE.E_HIT2],
        this[BATTER_RECORD_TYPE.E_HIT3], this[BATTER_RECORD_TYPE.E_HOMERUN], this[BATTER_RECORD_TYPE.E_BALLS]);

    protected override PitchingLine Pitching => new(
        Outs, this[PITCHER_RECORD_TYPE.E_RUNS], this[PITCHER_RECORD_TYPE.E_HITS], this[PITCHER_RECORD_TYPE.E_BALLS]);

    // Some records count outs and some only innings.
    private int Outs => Math.Max(
        this[PITCHER_RECORD_TYPE.E_OUTS], (int)MathF.Round(this[PITCHER_RECORD_TYPE.E_THROW_INNING] * 0.003f));

    /// <summary>Copies another card's counters, but not its UID.</summary>
    public void CopyFrom(PLAYER_CARD_RECORD pRecord) => pRecord.m_RecordList.CopyTo(m_RecordList, 0);

    public int this[BATTER_RECORD_TYPE type]
    {
        get => m_RecordList[(int)type];
        set => m_RecordList[(int)type] = value;
    }

    public int this[PITCHER_RECORD_TYPE type]
    {
        get => m_RecordList[(int)type];
        set => m_RecordList[(int)type] = value;
    }
}
