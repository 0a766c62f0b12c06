namespace Longball.Game.MatchState;

// A team whose turns are computed ahead.
public sealed partial class TBAETeam
{
    /// <summary>Whether the team's turns are computed: <c>TBE_BBPlayer</c> acts for its players, who have no figures.</summary>
    public bool USE_TBE { get; }

    /// <summary>The team's time in seconds: game time, or the time of the turn that is being computed.</summary>
    public float NOW => USE_TBE ? KOV.TBE_RECORDER.SECONDS : KOV.FIXED_TIME;

    /// <summary>Returns a copy of the team with the same cards but scores of its own. Its players have no bodies yet.</summary>
    public TBAETeam Copy(bool bUseTBEEngine)
    {
        var copy = new TBAETeam(
            TEAM_DATA.ShareWithOwnScores(),
            Array.ConvertAll(m_BatterLineupList, static batter => batter.TBD_PLAYER),
            Array.ConvertAll(m_DefenderLineupList, static fielder => fielder.TBD_PLAYER),
            bUseTBEEngine)
        {
            BATTING_ORDER = BATTING_ORDER,
            BattingOrderStatus = BattingOrderStatus,
            IS_ATTACK_TEAM = IS_ATTACK_TEAM,
            FORMATION = FORMATION,
            TOTAL_SCORE = TOTAL_SCORE,
            DR_RESULT = DR_RESULT,
            CHECK_CHANGE_PLAYER = CHECK_CHANGE_PLAYER,
            UF_TEXTURE = UF_TEXTURE,
            CAP_TEXTURE = CAP_TEXTURE,
        };
        copy.m_ChangedSubPlayerList.AddRange(m_ChangedSubPlayerList);
        for (int slot = 0; slot < m_BatterLineupList.Length; slot++)
        {
            copy.m_BatterLineupList[slot].Copy(m_BatterLineupList[slot]);
            copy.m_DefenderLineupList[slot].Copy(m_DefenderLineupList[slot]);
        }

        for (var type = RUNNER_TYPE.eRT_BATTER; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (ATTACK_RUNNER.GetRunner(type) is { } runner)
            {
                copy.ATTACK_RUNNER.AddRunner(type, copy.m_BatterLineupList[Array.IndexOf(m_BatterLineupList, runner)]);
            }
        }

        return copy;
    }

    /// <summary>Announces where the ball is fielded and, if foul, when it is called. Drops the fielder's old messages.</summary>
    private void AnnounceCatch(BBHitBall ball)
    {
        TBERecorder recorder = KOV.TBE_RECORDER.RECORDER;
        if (CatchPlayer?.TBE_PLAYER is { } fielder)
        {
            recorder.RemoveAllMessage(fielder.ROLE_INDEX);
        }

        recorder.Send(TBE_MSG.eTMSG_DTEAM_CATCH_INFO, recorder.TIME_LINE, TBEMessage.Nobody)
            .Carry(new TBE_TARGET { v3Target = CatchPosition });
        if (DR_RESULT == DTEAM_RESULT.eDR_FOUL_BALL)
        {
            int called = (int)(BBMath.CalcFoulCallTime(ball) * 1000);
            recorder.Send(TBE_MSG.eTMSG_FOUL_BALL, recorder.TIME_LINE + called, TBEMessage.Nobody);
        }
    }

    /// <summary>Makes all fielders start their planned actions.</summary>
    public void BuildMessage(int tLine)
    {
        foreach (TBAEPlayer fielder in m_DefenderLineupList)
        {
            fielder.TBE_PLAYER?.BuildMessage(tLine);
        }
    }

    public void ProcessMessage(TBEMessage tMsg) => m_DefenderLineupList[tMsg.RoleIndex].TBE_PLAYER?.ProcessMessage(tMsg);

    /// <summary>Moves all fielders to their positions at this time of the computed turn.</summary>
    public void UpdateAllDefenceTBEUserPosition(int timeLine)
    {
        foreach (TBAEPlayer fielder in m_DefenderLineupList)
        {
            fielder.TBE_PLAYER?.UpdatePosition(timeLine);
        }
    }
}
