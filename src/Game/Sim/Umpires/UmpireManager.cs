using static Longball.Game.Actions.UMPIRE_TYPE;
using static Longball.Game.Players.PLAYER_MOTION;
using static Longball.Game.Sim.UMPIRE_JUDGE_TYPE;
using static Longball.Game.Sim.UMPIRE_TARGET;

namespace Longball.Game.Sim;

/// <summary>The umpires of a full match: one behind the plate and one at each base.</summary>
public sealed partial class UmpireManager
{
    private const float AtPost = 1;

    private static readonly Vector3[] s_posts = [new(0, 0, -2.65f), new(25, 0, 25), new(-6.31f, 0, 42.14f), new(-25, 0, 25)];

    private readonly Umpire[] m_UmpireList = new Umpire[(int)eUPT_MAX];

    // Calls that belong to no single umpire. They are recorded, but show no motion.
    private readonly UmpireActions m_Calls = new();

    public bool BUILDED { get; private set; }

    public Umpire MAIN_UMPIRE => this[eUPT_MAIN];

    public Umpire UMPIRE_1B => this[eUPT_1B];

    public Umpire UMPIRE_2B => this[eUPT_2B];

    public Umpire UMPIRE_3B => this[eUPT_3B];

    private ReadOnlySpan<Umpire> AtBases => m_UmpireList.AsSpan((int)eUPT_1B);

    public Umpire this[UMPIRE_TYPE type] => m_UmpireList[(int)type];

    public void BuildUmpire()
    {
        for (UMPIRE_TYPE type = eUPT_MAIN; type < eUPT_MAX; type++)
        {
            var umpire = KOV.TBAE_CACHE.PopTBAECache<Umpire>();
            umpire.BuildPlayer(type);
            m_UmpireList[(int)type] = umpire;
        }

        ResetPosition();
        BUILDED = true;
    }

    public void Release()
    {
        if (BUILDED)
        {
            foreach (Umpire umpire in m_UmpireList)
            {
                umpire.Release();
                KOV.TBAE_CACHE.PushTBAECache(umpire);
            }

            Array.Clear(m_UmpireList);
            m_Calls.Clear();
            BUILDED = false;
        }
    }

    /// <summary>Puts all umpires at their posts, waiting.</summary>
    public void ResetPosition()
    {
        TakePosts();
        PlayAnimationForce(eUPT_MAIN, CU_wait);
        PlaySubUmpireAnimation(U_wait);
    }

    /// <summary>Drops the umpires' actions and puts them at their posts, the plate umpire standing, the others ready.</summary>
    public void DirectorResetPosition()
    {
        ClearUmpireStatus();
        TakePosts();
        foreach (Umpire umpire in m_UmpireList)
        {
            umpire.PlayAnimationForce(umpire == MAIN_UMPIRE ? CU_stand : U_ready);
            umpire.ForceAnimationUpdate(0);
        }

        m_Calls.Clear();
    }

    public void SetPosition(UMPIRE_TYPE eType, Vector3 v3Pos) => this[eType].SetPosition(v3Pos);

    public void PlayAnimation(UMPIRE_TYPE eType, PLAYER_MOTION eMotion) => this[eType].PlayAnimation(eMotion);

    public void PlayAnimationForce(UMPIRE_TYPE eType, PLAYER_MOTION eMotion) => this[eType].PlayAnimationForce(eMotion);

    public void PlayerMotionStatus(UMPIRE_TYPE eType, PLAYER_MOTION eMotion, bool bUseForce) =>
        this[eType].PlayerMotionStatus(eMotion, bUseForce);

    public void PlayAnimationAll(PLAYER_MOTION eMotion)
    {
        MAIN_UMPIRE.PlayAnimation(eMotion);
        PlaySubUmpireAnimation(eMotion);
    }

    public void PlaySubUmpireAnimation(PLAYER_MOTION eMotion)
    {
        foreach (Umpire umpire in AtBases)
        {
            umpire.PlayAnimation(eMotion);
        }
    }

    public void SetActiveAllUmpire(bool bActive)
    {
        MAIN_UMPIRE.SetActive(bActive);
        SetActiveSubUmpire(bActive);
    }

    public void SetActiveSubUmpire(bool bActive)
    {
        foreach (Umpire umpire in AtBases)
        {
            umpire.SetActive(bActive);
        }
    }

    /// <summary>Has the umpire of a base turn to it and make the call.</summary>
    public void UmpireJudge(BASE_ROLE eBase, UMPIRE_JUDGE_TYPE eJudge)
    {
        if (eBase is < BASE_ROLE.eBR_1BASE or > BASE_ROLE.eBR_HOME_BASE)
        {
            return;
        }

        Umpire umpire = this[eBase == BASE_ROLE.eBR_HOME_BASE ? eUPT_MAIN : eUPT_1B + (int)eBase];
        umpire.LookAt(PlayRules.Of(eBase), bSmooth: true);
        PLAYER_MOTION motion = eJudge switch
        {
            eUPJT_M_STRIKE1 => CU_call_strike_1,
            eUPJT_M_STRIKE2 => CU_call_strike_2,
            eUPJT_M_BALL or eUPJT_S_HITBYPITCH => CU_call_ball,
            eUPJT_M_FOUL => CU_call_foul,
            eUPJT_M_STRIKE_OUT1 => CU_call_strikeout_1,
            eUPJT_M_STRIKE_OUT2 => CU_call_strikeout_2,
            eUPJT_S_BASE_OUT => U_call_out_1,
            eUPJT_S_BASE_SAFE => U_call_safe_1,
            eUPJT_S_FAIR when umpire == UMPIRE_2B => U_call_fair_L,
            eUPJT_S_FAIR when umpire == UMPIRE_1B => U_call_fair_R,
            eUPJT_S_FOUL => U_call_foul,
            _ => ePM_NONE,
        };
        if (motion != ePM_NONE)
        {
            umpire.PlayerMotionStatus(motion, bUseForce: false);
        }
    }

    public void UmpireJudeStrikeOut(TBAEPlayInfo tPlayInfo) =>
        UmpireJudge(BASE_ROLE.eBR_HOME_BASE, tPlayInfo.OUT_COUNT < 3 ? eUPJT_M_STRIKE_OUT2 : eUPJT_M_STRIKE_OUT1);

    public void UmpireRun(UMPIRE_TYPE eType, UMPIRE_TARGET eTarget) => this[eType].UmpireRun(eTarget);

    /// <summary>After a fair hit, sends base umpires to where they will see the play. On a foul they stay.</summary>
    public void ActiveUmpireRun(TBAETeam DTEAM)
    {
        if (DTEAM.DR_RESULT == DTEAM_RESULT.eDR_FOUL_BALL)
        {
            PlayAnimationForce(eUPT_MAIN, CU_stand);
            return;
        }

        if (DTEAM.DR_RESULT is not (DTEAM_RESULT.eDR_NORMAL or DTEAM_RESULT.eDR_HOME_RUN or DTEAM_RESULT.eDR_2BASE))
        {
            return;
        }

        TBAERunnerManager runners = KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!.ATTACK_TEAM.ATTACK_RUNNER;
        bool onFirst = runners.IsExistRunner(RUNNER_TYPE.eRT_1ST_BASE);
        bool onSecond = runners.IsExistRunner(RUNNER_TYPE.eRT_2ST_BASE);
        TBAEPlayer? catcher = DTEAM.DR_RESULT == DTEAM_RESULT.eDR_NORMAL ? DTEAM.CatchPlayer : null;
        (UMPIRE_TARGET? second, UMPIRE_TARGET? third) = catcher switch
        {
            { IS_INFIELDER: true } =>
                (onFirst || onSecond ? eUT_BASE2B_2 : eUT_BASE2B_3, onSecond ? eUT_BASE3B_2 : eUT_BASE3B_1),
            not null => (eUT_BASE2B_3, eUT_BASE3B_1),
            _ => (onFirst ? eUT_BASE2B_3 : onSecond ? eUT_BASE2B_1 : (UMPIRE_TARGET?)null,
                onSecond ? eUT_BASE3B_2 : (UMPIRE_TARGET?)null),
        };

        PlayerMotionStatus(eUPT_MAIN, CU_stand, bUseForce: true);
        UmpireRun(eUPT_1B, eUT_BASE1B_1);
        if (second is { } besideSecond)
        {
            UmpireRun(eUPT_2B, besideSecond);
        }

        if (third is { } besideThird)
        {
            UmpireRun(eUPT_3B, besideThird);
        }
    }

    /// <summary>Sends the umpires back to their posts after the play.</summary>
    public void UmpireReturnPosition()
    {
        foreach (Umpire umpire in AtBases)
        {
            Vector3 post = s_posts[(int)umpire.UMPIRE_TYPE];
            if (Vector3.Distance(umpire.GetPosition(), post) > AtPost)
            {
                umpire.UmpireRun(TBA_STATUS.eTBA_UMPIRE_RETURN_RUN, post);
            }
            else
            {
                umpire.PlayAnimation(U_wait);
            }
        }

        PlayAnimation(eUPT_MAIN, U_wait);
    }

    public void UmpireCallFoulBall()
    {
        bool ahead = KOV.BALL_MANAGER.HIT_BALL?.BBall is { BLRDegree: > -90 and < 90 };
        Call(TBA_STATUS.eTBA_UMPIRE_FOUL_BALL, ahead
            ? BBMath.CalcFoulTime(KOV.BALL_MANAGER.HIT_BALL!.BBall, PlayRules.Of(BASE_ROLE.eBR_1BASE), bUseImpactTime: true)
            : 1);
    }

    public void UmpireCallHomeRun() => Call(TBA_STATUS.eTBA_UMPIRE_HOME_RUN, 0);

    public void UmpireCall2Base() => Call(TBA_STATUS.eTBA_UMPIRE_2BASE, 0);

    public void PushStatus(TBAStatus status) => m_Calls.Push(status);

    /// <summary>Records the position and motion of every umpire, for the beginning of a recording.</summary>
    public void DefencePrepare4Replay()
    {
        foreach (Umpire umpire in m_UmpireList)
        {
            umpire.DefencePrepare4Replay(Vector3.Zero);
        }
    }

    /// <summary>Passes the umpires' remaining actions to the recorder, for the end of a recording.</summary>
    public void UmpireClearReplay()
    {
        foreach (Umpire umpire in m_UmpireList)
        {
            umpire.UmpireClearReplay();
        }
    }

    public void ClearUmpireStatus()
    {
        foreach (Umpire umpire in m_UmpireList)
        {
            umpire.ClearStatusList();
        }
    }

    /// <summary>Updates the umpires and their calls. Call this once a frame.</summary>
    public void Update()
    {
        if (!BUILDED)
        {
            return;
        }

        while (m_Calls.HasNext)
        {
            m_Calls.TakeNext();
        }

        if (m_Calls.Current is { } call && KOV.FIXED_TIME >= call.m_fTargetTime)
        {
            m_Calls.End();
        }

        ReturnAfterPlay();
        foreach (Umpire umpire in m_UmpireList)
        {
            umpire.Update();
        }

        ClearView();
    }

    /// <summary>Shows a recorded action of one umpire.</summary>
    public void ShowMessage(TBAStatus status)
    {
        if (BUILDED && status is { eDType: TBE_DATA_TYPE.eTDT_UMPIRE, D.umpire.eUType: >= eUPT_MAIN and < eUPT_MAX })
        {
            this[status.D.umpire.eUType].ShowMessage(status);
        }
    }

    /// <summary>Moves all umpires to where they were at this time of a recording.</summary>
    public void UpdatePlayer(float fTime)
    {
        if (BUILDED)
        {
            foreach (Umpire umpire in m_UmpireList)
            {
                umpire.UpdatePlayer(fTime);
            }

            ClearView();
        }
    }

    private void TakePosts()
    {
        for (UMPIRE_TYPE type = eUPT_MAIN; type < eUPT_MAX; type++)
        {
            SetPosition(type, s_posts[(int)type]);
            this[type].LookAt(Vector3.Zero);
        }
    }

    private void Call(TBA_STATUS call, float seconds) =>
        m_Calls.Push(call, seconds, TBA_STATUS_APPLY_TYPE.eTSAT_NORMAL, new(eUPT_CALL, ePM_NONE, Vector3.Zero, Vector3.Zero));
}
