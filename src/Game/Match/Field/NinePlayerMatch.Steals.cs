namespace Longball.Game.Match;

// Plays without a batted ball: runners who steal, and those whom the pitcher tries to catch off their bases.
public sealed partial class NinePlayerMatch
{
    private bool m_IsPitching;

    private TBAEPlayer Catcher => TPLAY_INFO.DEFENSE_TEAM.CURR_CATHER;

    /// <summary>Pitches a ball that the batter lets pass while these runners steal.</summary>
    public void Steal(params ReadOnlySpan<RUNNER_TYPE> thieves)
    {
        foreach (RUNNER_TYPE thief in thieves)
        {
            Runners.SetStealBaseOnOff(thief, true);
        }

        StartPlay();
        m_IsPitching = true;
        TPLAY_INFO.DEFENSE_TEAM.StealBaseFormation();
        TBAEPlayer pitcher = TPLAY_INFO.DEFENSE_TEAM.CURR_PITCHER;
        KOV.TB_PARAM.ClearData();
        pitcher.CalcPitcherThrowPos(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        KOV.TB_PARAM.BuildAIThrowParam2(TPLAY_INFO);
        KOV.TB_PARAM.CalcThrow(TPLAY_INFO, KOV.TB_PARAM.ADJ_PITCH_POS, bUseCornerRandom: false, CALC_THROW_METHOD.eCTM_AUTO);
        pitcher.TBA_PLAYER!.PitcherThrowStart(PLAYER_MOTION_TYPE.ePMT_P_THROW_1);
        Runners.ActiveStealBase(pitcher);
    }

    /// <summary>The pitcher throws to a base in place of a pitch, and the runners dive back.</summary>
    public void PickOff(BASE_ROLE place)
    {
        TBAETeam side = TPLAY_INFO.DEFENSE_TEAM;
        StartPlay();
        side.DR_RESULT = DTEAM_RESULT.eDR_PICK_OFF_1B + (int)place;
        side.PickOffFormation_New();
        Runners.PickOffLeadReturnWait();
        KOV.BALL_MANAGER.DestroyAndAttachBall(side.CURR_PITCHER, E_ATTACH_TYPE.eAT_PTHROW_PITCHER_THROW);
        side.CURR_PITCHER.InitThrow(place, 0, THROW_TYPE.eTT_BASE, PLAYER_MOTION_TYPE.ePMT_P_PICKOFF1B + 2 * (int)place);
    }

    private void StartPlay()
    {
        m_Verdict = DTEAM_RESULT.eDR_NORMAL;
        m_IsTrotting = false;
        Calls.Clear();
        IsLive = true;
    }

    private void ReleasePitch()
    {
        KOV.BALL_MANAGER.DestroyAllBall();
        KOV.BALL_MANAGER.CreatePitcherThrowBall().Initialize(KOV.TB_PARAM, BALL_UPDATE_TYPE.e_BUT_NORMAL);
        Catcher.TBA_PLAYER!.CatcherPracticeCatchEnd(KOV.TB_PARAM.SPEED);
    }

    /// <summary>The catcher has the pitch. He guards the plate when a runner comes home, and throws otherwise.</summary>
    private void AnswerSteal()
    {
        if (m_IsPitching && Catcher.IsBallAttached)
        {
            m_IsPitching = false;
            TPLAY_INFO.DEFENSE_TEAM.DR_RESULT = DTEAM_RESULT.eDR_STEAL_BASE;
            if (!Catcher.CalcCatcherHomeTag())
            {
                Catcher.TBA_PLAYER!.CatcherStealbaseThrow();
            }
        }
    }
}
