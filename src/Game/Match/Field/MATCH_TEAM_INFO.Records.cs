namespace Longball.Game.Match;

// A side's runs by inning, network delay and profile, and its stored form.
public sealed partial class MATCH_TEAM_INFO
{
    private const int Pitchers = 3;
    private const int MostInnings = 12;

    public byte m_DefenseLevel;

    /// <summary>This side's network delay in seconds.</summary>
    public float m_PingTime;

    /// <summary>Real time at which <see cref="m_PingTime"/> last changed. Set only for a computer's side.</summary>
    public double m_LastPingTime;

    /// <summary>Runs by inning.</summary>
    public byte[] m_InningScore { get; } = new byte[MostInnings];

    public string FacebookID { get; set; } = "";

    public string ProfileURL { get; set; } = "";

    /// <summary>Adds a run in this half inning, counted from 0. After the twelfth inning it counts only in the total.</summary>
    public void AddScore(int inning)
    {
        m_Score++;
        if (inning / 2 < MostInnings)
        {
            m_InningScore[inning / 2]++;
        }
    }

    public void IncreasePitcherRot() => m_PitcherRot = (byte)(m_PitcherRot < Pitchers - 1 ? m_PitcherRot + 1 : 0);

    /// <summary>Resets everything but who controls the side, its defence level and its delay.</summary>
    public void Clear()
    {
        byte level = m_DefenseLevel;
        Copy(new MATCH_TEAM_INFO { CONTROL_TYPE = CONTROL_TYPE });
        m_DefenseLevel = level;
    }

    /// <summary>Copies everything but the network delay.</summary>
    public void Copy(MATCH_TEAM_INFO matchTeamInfo)
    {
        (m_GameIndex, m_TeamTableUID) = (matchTeamInfo.m_GameIndex, matchTeamInfo.m_TeamTableUID);
        (m_PartsGroupID, m_TeamLogoNo) = (matchTeamInfo.m_PartsGroupID, matchTeamInfo.m_TeamLogoNo);
        (m_PitcherRot, TEAM_NAME) = (matchTeamInfo.m_PitcherRot, matchTeamInfo.TEAM_NAME);
        (m_CountryCode, m_LeagueLv) = (matchTeamInfo.m_CountryCode, matchTeamInfo.m_LeagueLv);
        (m_Score, m_DefenseLevel) = (matchTeamInfo.m_Score, matchTeamInfo.m_DefenseLevel);
        matchTeamInfo.m_InningScore.CopyTo(m_InningScore, 0);
        (CONTROL_TYPE, FacebookID, ProfileURL) = (matchTeamInfo.CONTROL_TYPE, matchTeamInfo.FacebookID, matchTeamInfo.ProfileURL);
        (m_nNation_Buff_ID, m_nWorld_Buff_ID) = (matchTeamInfo.m_nNation_Buff_ID, matchTeamInfo.m_nWorld_Buff_ID);
        m_nTeamSpecID = matchTeamInfo.m_nTeamSpecID;
    }

    public void Pass(RecordFields fields)
    {
        m_GameIndex = (uint)fields.Int((int)m_GameIndex);
        m_TeamTableUID = (uint)fields.Int((int)m_TeamTableUID);
        m_PartsGroupID = (uint)fields.Int((int)m_PartsGroupID);
        m_TeamLogoNo = (byte)fields.Byte(m_TeamLogoNo);
        m_PitcherRot = (byte)fields.Byte(m_PitcherRot);
        TEAM_NAME = fields.Text(TEAM_NAME);
        m_Score = (byte)fields.Byte(m_Score);
        for (int inning = 0; inning < MostInnings; inning++)
        {
            m_InningScore[inning] = (byte)fields.Byte(m_InningScore[inning]);
        }

        m_DefenseLevel = (byte)fields.Byte(m_DefenseLevel);
    }
}
