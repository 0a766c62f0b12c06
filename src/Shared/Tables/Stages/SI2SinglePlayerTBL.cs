namespace Longball.Game.Tables;

/// <summary>A player of a stage's team, with the stats that he has there.</summary>
public sealed class SI_SINGLE_PLAYER : ITableRow
{
    public const int StrengthStat = 6;
    public const int FirstPitchStat = 7;

    public uint m_PlayerID;
    public uint m_TeamID;
    public byte m_PlayerGrade = 1;

    /// <summary>Seven base stats, then the value of each pitch kind (0 if the player does not throw that kind).</summary>
    public byte[] m_PlayerStat = new byte[15];
    public int m_PitcherOverall;

    /// <summary>Sets the overall rating to the mean of the player's focus and the values of all pitches that he throws.</summary>
    public void CalcPitcherOverall() => m_PitcherOverall = (int)m_PlayerStat.Skip(FirstPitchStat)
        .Where(value => value != 0)
        .Append(m_PlayerStat[StrengthStat])
        .Average(value => value);

    public void Define(Columns c)
    {
        c.Link("player", ref m_PlayerID, TBL2.eTBL_SIPLAYER_BASE_TBL);
        c.Add("key", ref m_TeamID);
        c.Add("grade", ref m_PlayerGrade);
        c.Each("stat", m_PlayerStat);
    }
}

/// <summary>The twelve players of a stage's team.</summary>
public sealed class SI_SINGLE_TEAM_PLAYER(uint teamId)
{
    public const int Size = 12;

    public readonly uint m_TeamID = teamId;
    public readonly Dictionary<uint, SI_SINGLE_PLAYER> m_PlayerList = [];

    public SI_SINGLE_PLAYER? GetPlayer(uint playerUID) => m_PlayerList.GetValueOrDefault(playerUID);
}

/// <summary>Stage teams as groups of twelve lines; the first line of a group gives its stage key.</summary>
public sealed class SI2SinglePlayerTBL : RowTable<SI_SINGLE_PLAYER>
{
    private readonly Dictionary<uint, SI_SINGLE_TEAM_PLAYER> m_ChallengeTeamPlayerList = [];
    private SI_SINGLE_TEAM_PLAYER? m_Loading;

    public SI_SINGLE_TEAM_PLAYER? GetTeamPlayer(uint UID) => m_ChallengeTeamPlayerList.GetValueOrDefault(UID);

    protected override void Add(SI_SINGLE_PLAYER row)
    {
        bool startsGroup = Rows.Count % SI_SINGLE_TEAM_PLAYER.Size == 0;
        row.CalcPitcherOverall();
        base.Add(row);
        if (startsGroup || m_Loading == null)
        {
            m_Loading = new SI_SINGLE_TEAM_PLAYER(row.m_TeamID);
            if (!m_ChallengeTeamPlayerList.TryAdd(row.m_TeamID, m_Loading))
            {
                throw new InvalidDataException($"column 1 key: team {row.m_TeamID} occurs twice");
            }
        }

        if (!m_Loading.m_PlayerList.TryAdd(row.m_PlayerID, row))
        {
            throw new InvalidDataException($"column 0 player: {row.m_PlayerID} occurs twice in team {m_Loading.m_TeamID}");
        }
    }

    protected override void Finish()
    {
        if (Rows.Count % SI_SINGLE_TEAM_PLAYER.Size != 0)
        {
            throw new InvalidDataException("the file ends inside a team of twelve");
        }
    }
}
