namespace Longball.Game.Match;

/// <summary>Which half innings the user plays himself.</summary>
public enum PLAY_TYPE
{
    E_ALL_PLAY,
    E_ATTACK_PLAY,
    E_DEFENSE_PLAY,
    E_ALL_AUTO,
}

/// <summary>The outcome of an event match.</summary>
public sealed class GAME_END_EVENT_INFO
{
    public byte btClearLevel, btLoseCount, btIsRecvReward, btState;

    public void Clear() => btClearLevel = btLoseCount = btIsRecvReward = btState = 0;
}

// How a nine-player game ended, the network delays of both sides, and the match's description in binary form.
public sealed partial class MATCH_INFO
{
    public PLAY_TYPE m_PlayType;
    public int m_ID;
    public uint m_MatchCount;
    public byte m_PlayInningType;
    public uint m_WinPitcherID, m_LosePitcherID, m_SavePitcherID;
    public bool m_LoadGame;
    public bool m_LoadOppentPlayers;

    public GAME_END_EVENT_INFO m_GamEndEventMatch { get; } = new();

    public E_MATCH_RESULT_TYPE GetMatchResult() => AWAY_TEAM.m_Score.CompareTo(HOME_TEAM.m_Score) switch
    {
        _ when !m_IsGameEnd => E_MATCH_RESULT_TYPE.eMRT_BEFORE_MATCH,
        0 => E_MATCH_RESULT_TYPE.eMRT_DRAW,
        > 0 => E_MATCH_RESULT_TYPE.eMRT_AWAY_WIN,
        _ => E_MATCH_RESULT_TYPE.eMRT_HOME_WIN,
    };

    /// <summary>1 for a team that has won, 0 for one that has lost, 2 for a draw and −1 before the end.</summary>
    public int CalcTeamWin(uint teamDBKey) => GetMatchResult() switch
    {
        E_MATCH_RESULT_TYPE.eMRT_BEFORE_MATCH => -1,
        E_MATCH_RESULT_TYPE.eMRT_DRAW => 2,
        var result => (result == E_MATCH_RESULT_TYPE.eMRT_HOME_WIN) == (teamDBKey == HOME_TEAM.m_GameIndex) ? 1 : 0,
    };

    /// <summary>Whether these two teams have played the match to its end.</summary>
    public bool CheckMatchTeam(uint index1, uint index2)
    {
        return m_IsGameEnd && Plays(index1) && Plays(index2);

        bool Plays(uint index) => index == AWAY_TEAM.m_GameIndex || index == HOME_TEAM.m_GameIndex;
    }

    /// <summary>Sets the other side's network delay in seconds. A computer opponent gets a random delay instead.</summary>
    public void SetOtherUserPingTime(float fPingTime)
    {
        MATCH_TEAM_INFO other = GetTeamInfo(GetOtherTeamType());
        bool madeUp = m_eMatchPlayerType == TPMATCHPLAYER_TYPE.eTPMT_QRZ7_HOMERUN_DERBY_VS_PLAY_AI;
        if (!madeUp)
        {
            other.m_PingTime = fPingTime;
        }
        else if (Clock.RealTime - other.m_LastPingTime > 1)
        {
            other.m_LastPingTime = Clock.RealTime;
            other.m_PingTime = Rng.Range(0.03f, 1);
        }
    }

    public float GetOtherUserPingTime() => GetTeamInfo(GetOtherTeamType()).m_PingTime;

    public void SetMyPingTime(float fPingTime) => GetTeamInfo(GetMyTeamType()).m_PingTime = fPingTime;

    public float GetMyPingTime() => GetTeamInfo(GetMyTeamType()).m_PingTime;

    /// <summary>Gives both teams their next pitchers, and clears the event result, for a rematch.</summary>
    public void ReMatch()
    {
        m_GamEndEventMatch.Clear();
        Array.ForEach(m_TeamInfo, static side => side.IncreasePitcherRot());
    }

    public void Clear()
    {
        (m_MatchType, m_EventMatchType, m_PlayType) = (default, default, default);
        (m_MatchLv, m_PlayInningCount, m_PlayInningType) = (0, 0, 0);
        (m_LoadGame, m_IsGameEnd) = (false, false);
        (m_WinPitcherID, m_LosePitcherID, m_SavePitcherID) = (0, 0, 0);
        (m_ID, m_MatchCount) = (0, 0);
        GAME_MODE = E_GAME_MODE.eGM_NONE;
        GAME_END_TYPE = PLAY_END_TYPE.E_PET_NONE;
        Array.ForEach(m_TeamInfo, static side => side.Clear());
        m_GamEndEventMatch.Clear();
    }

    /// <summary>Copies everything but the park, stage settings, delays, event result and <see cref="GAME_END_TYPE"/>.</summary>
    public void Copy(MATCH_INFO matchInfo)
    {
        (GAME_MODE, m_MatchUID, m_MatchType) = (matchInfo.GAME_MODE, matchInfo.m_MatchUID, matchInfo.m_MatchType);
        (m_EventMatchType, m_PlayType) = (matchInfo.m_EventMatchType, matchInfo.m_PlayType);
        (m_eMatchPlayerType, m_MatchLv) = (matchInfo.m_eMatchPlayerType, matchInfo.m_MatchLv);
        (m_ID, m_MatchCount) = (matchInfo.m_ID, matchInfo.m_MatchCount);
        (m_PlayInningCount, m_PlayInningType) = (matchInfo.m_PlayInningCount, matchInfo.m_PlayInningType);
        (m_LoadGame, m_IsGameEnd, m_LoadOppentPlayers) =
            (matchInfo.m_LoadGame, matchInfo.m_IsGameEnd, matchInfo.m_LoadOppentPlayers);
        (m_WinPitcherID, m_LosePitcherID, m_SavePitcherID) =
            (matchInfo.m_WinPitcherID, matchInfo.m_LosePitcherID, matchInfo.m_SavePitcherID);
        AWAY_TEAM.Copy(matchInfo.AWAY_TEAM);
        HOME_TEAM.Copy(matchInfo.HOME_TEAM);
    }

    /// <summary>Writes the description, and closes the stream.</summary>
    public void SaveBinary(Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        Pass(new RecordWriter(writer));
    }

    /// <summary>Reads what <see cref="SaveBinary"/> wrote. If that cannot be read, returns false and changes nothing.</summary>
    public bool LoadBinary(Stream stream)
    {
        var read = new MATCH_INFO();
        read.Copy(this);
        bool whole = RecordFile.TryRead(stream, read.Pass);
        if (whole)
        {
            Copy(read);
        }

        return whole;
    }

    /// <summary>Reads or writes a flag as a byte. Any value but 0 is true.</summary>
    private static bool PassFlag(RecordFields fields, bool value) => fields.Byte(value ? 1 : 0) != 0;

    private void Pass(RecordFields fields)
    {
        m_MatchUID = (uint)fields.Int((int)m_MatchUID);
        GAME_MODE = fields.Int(GAME_MODE);
        m_MatchType = fields.Int(m_MatchType);
        m_EventMatchType = fields.Int(m_EventMatchType);
        m_PlayType = fields.Int(m_PlayType);
        m_ID = fields.Int(m_ID);
        m_MatchLv = (byte)fields.Byte(m_MatchLv);
        m_MatchCount = (uint)fields.Int((int)m_MatchCount);
        m_PlayInningCount = (byte)fields.Byte(m_PlayInningCount);
        m_PlayInningType = (byte)fields.Byte(m_PlayInningType);
        m_LoadGame = PassFlag(fields, m_LoadGame);
        m_IsGameEnd = PassFlag(fields, m_IsGameEnd);
        m_LoadOppentPlayers = PassFlag(fields, m_LoadOppentPlayers);
        m_WinPitcherID = (uint)fields.Int((int)m_WinPitcherID);
        m_LosePitcherID = (uint)fields.Int((int)m_LosePitcherID);
        m_SavePitcherID = (uint)fields.Int((int)m_SavePitcherID);
        HOME_TEAM.Pass(fields);
        AWAY_TEAM.Pass(fields);
    }
}
