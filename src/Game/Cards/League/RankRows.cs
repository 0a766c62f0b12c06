namespace Longball.Game.Cards;

/// <summary>One row of a stage's ranking.</summary>
public record struct STAGE_RANK_DATA()
{
    public int m_TeamDBKey = 0;
    public uint m_Rank = 0;
    public string m_Name = "";
    public ushort m_CountryCode = 0;
    public uint m_RankPoint = 0;
    public bool m_IsMe = false;

    public void Clear() => this = new();
}

/// <summary>One row of a league's ranking of teams.</summary>
public record struct TEAM_RANK_DATA()
{
    public uint m_TeamDBKey = 0;

    /// <summary>How many places the team has moved.</summary>
    public int m_RankVar = 0;
    public uint m_Rank = 0;
    public string m_Name = "";
    public ushort m_CountryCode = 0;

    /// <summary>By <see cref="TEAM_RECORD_TYPE"/>.</summary>
    public uint[] m_Record = new uint[(int)TEAM_RECORD_TYPE.eTRT_MAX];

    /// <summary>Draws do not count.</summary>
    public readonly float GetWinningRate()
    {
        int wins = (int)m_Record[(int)TEAM_RECORD_TYPE.eTRT_WIN];
        return PlayerRecord.Ratio(wins, wins + (int)m_Record[(int)TEAM_RECORD_TYPE.eTRT_LOSE]);
    }
}

/// <summary>One row of a ranking of nations.</summary>
public readonly record struct COUNTRY_RANK_DATA(int m_RankVar, uint m_Rank, ushort m_CountryCode, uint[] m_Record);

/// <summary>One row of a ranking of users.</summary>
public record struct COMMON_RANK_DATA()
{
    public byte m_btAccountType = 0;
    public int m_SlotIndex = 0, nTeamIndex = 0, m_UserIndex = 0;
    public uint m_Rank = 0;

    /// <summary>How many places the user has moved.</summary>
    public int m_RankVar = 0;
    public string m_Name = "";
    public ushort m_CountryCode = 0;
    public uint m_RankPoint = 0;
    public int m_HeartCount = 0, nTeamIconNo = 0, m_nGameCount = 0;
    public bool m_IsMe = false;
    public uint m_nRewardItemID = 0;

    /// <summary>Whether a line is drawn above or below the row.</summary>
    public bool m_bUpBar = false, m_bDownBar = false;
    public string m_strUserID = "", m_strUserProilUrl = "";

    /// <summary>Clears everything but the team's icon.</summary>
    public void Clear() => this = new() { nTeamIconNo = nTeamIconNo };
}

/// <summary>A nation, and the boost that its teams have.</summary>
public record struct BUFF_NATION_UNIT(byte btNation, int nBuff_ID)
{
    public void Clear() => this = default;
}
