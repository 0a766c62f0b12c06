namespace Longball.Game.Sim;

/// <summary>One team in a <see cref="TBAEPlayInfoSave"/>.</summary>
public sealed class TBAETeamSave
{
    public const int MostInnings = 12;

    private const int MostSubstitutes = 11;

    /// <summary>Runs scored in each inning.</summary>
    public int[] m_ScoreInfo { get; } = new int[MostInnings];

    /// <summary>Table ids of the substitutes who have played; the remaining slots are 0.</summary>
    public int[] m_ChangedSubPlayerInfo { get; } = new int[MostSubstitutes];

    // The nine batters and then the pitcher: their cards, positions and places in the batting order or rotation.
    private readonly int[] m_LineUpInfo = new int[TBDTeam.LineupSize + 1];
    private readonly int[] m_PositionInfo = new int[TBDTeam.LineupSize + 1];
    private readonly int[] m_BattingInfo = new int[TBDTeam.LineupSize + 1];

    // A pitcher's card, and his first and last half inning.
    private readonly int[] m_PitcherInningInfo = new int[3];
    private readonly int[] m_PrevPitcherInningInfo = new int[3];

    public void BuildInfo(TBAEPlayInfo play, TBAETeam team)
    {
        IReadOnlyList<int> runs = team.TEAM_DATA.GetInningScore();
        for (int inning = 0; inning <= Math.Min(play.CURR_INNING / 2, MostInnings - 1); inning++)
        {
            m_ScoreInfo[inning] = runs[inning];
        }

        for (int slot = 0; slot < TBDTeam.LineupSize; slot++)
        {
            NotePlayer(slot, team.GetBatterLineup((BATTER_LINEUP)slot).PLAYER_CARD);
        }

        PlayerCard pitcher = team.CURR_PITCHER_PLAYER_CARD;
        NotePlayer(TBDTeam.LineupSize, pitcher);
        NotePitcher(m_PitcherInningInfo, pitcher);
        if (team.PREV_CHANGE_PLAYER is { m_DefensePosition: DEF_POSITION.ePDP_PITCHER } replaced)
        {
            NotePitcher(m_PrevPitcherInningInfo, replaced);
        }

        IReadOnlyList<uint> substitutes = team.GetChangedSubPlayerList();
        for (int i = 0; i < Math.Min(substitutes.Count, MostSubstitutes); i++)
        {
            m_ChangedSubPlayerInfo[i] = (int)substitutes[i];
        }
    }

    public void Pass(RecordFields fields)
    {
        fields.List(m_ScoreInfo);
        fields.List(m_LineUpInfo);
        fields.List(m_PositionInfo);
        fields.List(m_BattingInfo);
        fields.List(m_ChangedSubPlayerInfo);
        fields.List(m_PitcherInningInfo);
        fields.List(m_PrevPitcherInningInfo);
    }

    private static void NotePitcher(int[] info, PlayerCard pitcher)
    {
        info[0] = (int)pitcher.TBL_CARD_ID;
        info[1] = pitcher.m_PitcherStartInning;
        info[2] = pitcher.m_PitcherEndInning;
    }

    private void NotePlayer(int slot, PlayerCard card)
    {
        m_LineUpInfo[slot] = (int)card.TBL_CARD_ID;
        m_PositionInfo[slot] = (int)card.m_DefensePosition;
        m_BattingInfo[slot] = card.m_BattingOrder;
    }
}
