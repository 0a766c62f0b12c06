using static Longball.Game.Sim.SD_BASE_INFO_TYPE;

namespace Longball.Game.MatchState;

// Restores a match from a saved state or another copy, and compares its score and count with given numbers.
public sealed partial class TBAEPlayInfo
{
    /// <summary>
    /// Restores a saved state, with all players on the field. Returns false and changes nothing if the saved batter and runners
    /// do not fit the batting order.
    /// </summary>
    public bool LoadFromBinary(TBAEPlayInfoSave pSave)
    {
        int inning = pSave.GetBaseInfoData(E_CUR_INNING);
        TBAETeam batting = inning % 2 == 0 ? AWAY_TEAM : HOME_TEAM;
        uint[] cards = [.. Enumerable.Range((int)E_RUNNER0, (int)RUNNER_TYPE.eRT_MAX)
            .Select(place => (uint)pSave.GetBaseInfoData((SD_BASE_INFO_TYPE)place))];
        uint[] present = [.. cards.Where(card => card != 0)];
        if (present.Distinct().Count() < present.Length
            || !Array.TrueForAll(present, card => batting.FindBatterLineUp(card) is not null))
        {
            Log.Warning("A recorded play does not fit these teams");
            return false;
        }

        ClearAllPlayer();
        SetCurrInning(inning);
        SetOutCount(pSave.GetBaseInfoData(E_OUT_COUNT));
        SetBallCount(pSave.GetBaseInfoData(E_STRIKE_COUNT), pSave.GetBaseInfoData(E_BALL_COUNT));
        foreach (TBAETeam team in (TBAETeam[])[AWAY_TEAM, HOME_TEAM])
        {
            int side = (int)team.TEAM_TYPE;
            team.Load(
                pSave.m_TeamInfo[side], pSave.GetBaseInfoData(E_AT_SCORE + side),
                pSave.GetBaseInfoData(E_AT_BATTING_ORDER + side));
        }

        InitializeInning();
        for (var type = RUNNER_TYPE.eRT_BATTER; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (cards[(int)type] != 0)
            {
                ATTACK_TEAM.BringOn(ATTACK_TEAM.FindBatterLineUp(cards[(int)type])!, type, DEFENSE_TEAM);
            }
        }

        return true;
    }

    /// <summary>Takes both sides off the field.</summary>
    public void ClearAllPlayer()
    {
        foreach (TBAETeam team in (TBAETeam[])[AWAY_TEAM, HOME_TEAM])
        {
            team.ClearAttackers();
            team.ClearDefenders();
        }
    }

    /// <summary>
    /// Takes over the inning, the count and each side's place in the batting order from another copy of the match, but not its
    /// runners.
    /// </summary>
    public void CopyPlayInfo(TBAEPlayInfo play_info)
    {
        SetCurrInning(play_info.CURR_INNING);
        SetOutCount(play_info.OUT_COUNT);
        SetBallCount(play_info.STRIKE_COUNT, play_info.BALL_COUNT);
        AWAY_TEAM.CopyPlayInfo(play_info.AWAY_TEAM);
        HOME_TEAM.CopyPlayInfo(play_info.HOME_TEAM);
        m_LastPlayer = play_info.m_LastPlayer is { } last ? GetPlayer(last.PLAYER_ROLE) : null;
    }

    public void CopyScoreFromPlayInfo(TBAEPlayInfo srcplay_info)
    {
        AWAY_TEAM.TOTAL_SCORE = srcplay_info.AWAY_TEAM.TOTAL_SCORE;
        HOME_TEAM.TOTAL_SCORE = srcplay_info.HOME_TEAM.TOTAL_SCORE;
    }

    public bool ComparePoint(int awayPoint, int homePoint) =>
        (AWAY_TEAM.TOTAL_SCORE, HOME_TEAM.TOTAL_SCORE) == (awayPoint, homePoint);

    public bool CompareCount(int outCount, int strikeCount, int ballCount) =>
        (OUT_COUNT, STRIKE_COUNT, BALL_COUNT) == (outCount, strikeCount, ballCount);
}
