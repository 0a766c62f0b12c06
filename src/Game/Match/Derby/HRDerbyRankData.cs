namespace Longball.Game.Match;

/// <summary>The ranking a row belongs to.</summary>
public enum E_VX_RANK_TYPE
{
    eHRT_VXROAD,
    eHRT_VSPLAY,
}

/// <summary>One row of a ranking.</summary>
public sealed class HRDerbyRankData
{
    public ushort m_Nation;
    public uint m_UserIndex;
    public uint m_TeamIndex;
    public int m_nEmblemItemID;
    public int m_CurRank;
    public int m_BestScore;
    public string m_TeamName = "";
    public int m_nHartCount;
    public byte m_btAceCardGrade;
    public byte m_btAceCardLevel;
    public bool m_IsMe;
    public E_VX_RANK_TYPE m_eRankType;

    public static HRDerbyRankData From(ShortRankRow row) => new()
    {
        m_UserIndex = (uint)row.UserIndex,
        m_CurRank = row.Rank,
        m_BestScore = row.BestScore,
        m_TeamName = row.TeamName,
        m_Nation = (ushort)row.Nation,
        m_TeamIndex = (uint)row.TeamIndex,
        m_btAceCardGrade = row.AceGrade,
        m_btAceCardLevel = row.AceLevel,
    };

    public static HRDerbyRankData From(RankRow row)
    {
        HRDerbyRankData data = From(new ShortRankRow(
            row.UserIndex, row.Rank, row.BestScore, row.TeamName, row.Nation, row.TeamIndex, row.AceGrade, row.AceLevel));
        data.m_nEmblemItemID = row.EmblemItemId;
        data.m_nHartCount = row.Hearts;
        data.m_IsMe = row.UserIndex == KOV.ACCOUNT.m_AccountInfo.m_UserIndex;
        return data;
    }
}
