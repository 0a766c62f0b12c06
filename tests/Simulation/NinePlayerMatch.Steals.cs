namespace Longball.Simulation;

// Plays without a batted ball: steals and pick-offs.
public sealed partial class NinePlayerMatch
{
    private TBAEPlayer Catcher => TPLAY_INFO.DEFENSE_TEAM.CURR_CATHER;

    /// <summary>Pitches a ball that the batter lets pass while these runners steal.</summary>
    public void Steal(params ReadOnlySpan<RUNNER_TYPE> thieves)
    {
        LeadOff(thieves);
        StartPlay();
        TPLAY_INFO.DEFENSE_TEAM.StealBaseFormation();
        StartPitch();
        Runners.ActiveStealBase(Pitcher);
    }

    /// <summary>The pitcher throws to a base in place of a pitch, and the runners dive back.</summary>
    public void PickOff(BASE_ROLE place)
    {
        TBAETeam side = TPLAY_INFO.DEFENSE_TEAM;
        StartPlay();
        TPLAY_INFO.AddPickOffCount();
        side.DR_RESULT = DTEAM_RESULT.eDR_PICK_OFF_1B + (int)place;
        side.PickOffFormation_New();
        Runners.PickOffLeadReturnWait();
        KOV.BALL_MANAGER.DestroyAndAttachBall(Pitcher, E_ATTACH_TYPE.eAT_PTHROW_PITCHER_THROW);
        Pitcher.InitThrow(place, 0, PLAYER_MOTION_TYPE.ePMT_P_PICKOFF1B + 2 * (int)place);
    }

    /// <summary>
    /// Tells these runners to steal. From second and third they take the longest lead, as no fielder holds them there.
    /// </summary>
    private void LeadOff(ReadOnlySpan<RUNNER_TYPE> thieves)
    {
        foreach (RUNNER_TYPE thief in thieves)
        {
            Runners.SetStealBaseOnOff(thief, true);
            if (thief != RUNNER_TYPE.eRT_1ST_BASE)
            {
                Runners.SetRunnerLeadDist(thief, RUNNER_LEAD_DIST.eRLD_F_3ST);
            }
        }
    }

    private void StartPlay()
    {
        m_Verdict = DTEAM_RESULT.eDR_NORMAL;
        m_IsTrotting = false;
        m_Swing = null;
        Calls.Clear();
        IsLive = true;
    }

    /// <summary>Once the catcher has the pitch, he guards the plate if a runner comes home, and throws otherwise.</summary>
    private void AnswerSteal()
    {
        TBAETeam side = TPLAY_INFO.DEFENSE_TEAM;
        if (Runners.IS_ACTIVE_STEALBASE && Catcher.IsBallAttached
            && side is { CatchPlayer: null, DR_RESULT: DTEAM_RESULT.eDR_NORMAL })
        {
            side.DR_RESULT = DTEAM_RESULT.eDR_STEAL_BASE;
            KOV.GAME_CAMERA.ActiveCamera(E_CAMERA_TYPE2.eCT_PLAY_C);
            if (!Catcher.CalcCatcherHomeTag())
            {
                Catcher.TBA_PLAYER!.CatcherStealbaseThrow();
            }
        }
    }
}
