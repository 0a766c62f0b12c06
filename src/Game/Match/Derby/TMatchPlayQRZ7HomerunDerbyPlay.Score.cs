using Goal = Longball.Game.Inventory.E_SINGLE_GOAL_TYPE;

namespace Longball.Game.Match;

// What a ball does to score, combo, gauges, missions and achievements. Every fair ball is scored exactly once.
public sealed partial class TMatchPlayQRZ7HomerunDerbyPlay
{
    /// <summary>The question that adds the current home run to the screen's fever gauge; 1 means it is now full.</summary>
    private const IPARAM_TYPE FillFeverGauge = IPARAM_TYPE.eIPT_SIRESULT;

    /// <summary>The last fair ball, from the contact until it has been scored.</summary>
    private BBHitBallObject? m_UnscoredBall;

    private static bool WasPowerHit => Derby.PREV_BALL_RESULT == E_PREV_BALL_RESULT.ePBR_FOCUS_HIT;

    private DerbyScoreSkills Skills => new(
        BatterCard.GetAllSkillStat(NMPLAYER_SKILL_STAT.E_IMPACT_JUMSU_2),
        BatterCard.GetAllSkillStat(NMPLAYER_SKILL_STAT.E_HOMERUN_JUMSU_2),
        BatterCard.GetAllSkillStat(NMPLAYER_SKILL_STAT.E_FOCUS_HIT_JUMSU_2));

    private static DerbyTarget FindTarget(BBHitBallObject ball) =>
        ball.GetDeryBallImpactMeshTYpe() is { m_MeshType: MESH_TYPE.eMT_HDERBY_OBJECT } mesh
        && VexilPointManager.FindTarget(VexilPointManager.FindTargetSet(), mesh.m_iValue) is { } row
            ? new DerbyTarget(row.m_btType, row.m_usValue)
            : default;

    private static (Goal Hit, Goal Homerun) DirectionGoals(float angle) => angle switch
    {
        >= -45 and < -15 => (Goal.eCGT_LEFT_HIT, Goal.eCGT_LEFT_HOMERUN),
        >= -15 and < 15 => (Goal.eCGT_CENTER_HIT, Goal.eCGT_CENTER_HOMERUN),
        >= 15 and <= 45 => (Goal.eCGT_RIGHT_HIT, Goal.eCGT_RIGHT_HOMERUN),
        _ => (Goal.eCGT_NONE, Goal.eCGT_NONE),
    };

    private static Goal HeightGoal(float angle) => angle switch
    {
        >= 50 => Goal.eCGT_FLYBALL_HIT,
        >= 5 and < 25 => Goal.eCGT_LINEDRIVEBALL_HIT,
        < 0 => Goal.eCGT_GROUNDBALL_HIT,
        _ => Goal.eCGT_NONE,
    };

    private static Goal TargetGoal(E_DERBY_POINT_TYPE eType) => eType switch
    {
        E_DERBY_POINT_TYPE.eDPT_POINT => Goal.eCGT_HDERBY_HIT_OBJECT_POINT,
        E_DERBY_POINT_TYPE.eDPT_MULTIPLE => Goal.eCGT_HDERBY_HIT_OBJECT_RATIO,
        E_DERBY_POINT_TYPE.eDPT_GOLD => Goal.eCGT_HDERBY_HIT_OBJECT_GOLD,
        E_DERBY_POINT_TYPE.eDPT_BALL => Goal.eCGT_HDERBY_HIT_OBJECT_BALL,
        E_DERBY_POINT_TYPE.eDPT_GEM => Goal.eCGT_HDERBY_HIT_OBJECT_GEM,
        _ => Goal.eCGT_NONE,
    };

    private static void Book(DerbyScore score)
    {
        Derby.CurDistance_Score = score.Distance;
        Derby.PURE_DIST_SCORE = score.Pure;
        Derby.PURE_HOMERUN_BONUS = score.HomerunBonus;
        Derby.m_combo_score = score.Combo;
        Show(TPUI2_COMMAND.eTU2C_HOMERUNDERBY_RESET_UI_COMBO);
        if (Derby.HomerunStart)
        {
            Show(TPUI2_COMMAND.eTU2C_CENTER_HOMERUN);
            Show(TPUI2_COMMAND.eTU2C_UPDATE_HOMERUN_COUNT);
        }

        Derby.AddScore(score.Total);
        bool feet = GAME_OPTION_MANAGER.UsesFeet;
        Show(feet ? TPUI2_COMMAND.eTU2C_UPDATE_CENTER_DISTANCE_FT : TPUI2_COMMAND.eTU2C_UPDATE_CENTER_DISTANCE_METER);
        Show(feet ? TPUI2_COMMAND.eTU2C_UPDATE_MAX_BALL_DISTANCE_FT : TPUI2_COMMAND.eTU2C_UPDATE_MAX_BALL_DISTANCE_METER);
        Show(TPUI2_COMMAND.eTU2C_UPDATE_CENTER_COMBO);
    }

    private static void ChargeGauges()
    {
        if (Derby.HomerunStart && Screen?.RetriveParameter(FillFeverGauge, 0) == 1)
        {
            Derby.OVERDERIVE_STATE = E_HDERBY_OVERDERIVE_STATE.eODR_START_OVERDRIVE;
            Derby.FeverModeCount++;
        }

        Derby.AddPower();
        Show(TPUI2_COMMAND.eTU2C_UPDATE_PLAYER_POWER);
    }

    private void OnBallClearsWall(BBHitBallObject ball)
    {
        if (ball == m_UnscoredBall)
        {
            SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
            ScoreHomerun(ball);
        }
    }

    /// <summary>In fever a home run can still be short of the wall when play goes on; it then counts at once.</summary>
    private void SettleHomerun()
    {
        if (m_UnscoredBall is { } ball)
        {
            ScoreHomerun(ball);
        }
    }

    private void ScoreHomerun(BBHitBallObject ball)
    {
        m_UnscoredBall = null;
        Derby.si_result = SI_RESULT.eSIH_HOMERUN;
        Derby.HomerunStart = true;
        Derby.HomerunCnt++;
        Derby.HitTarget = FindTarget(ball);
        Derby.ProcessCombo();
        Book(DerbyScore.ForHomerun(Derby.CurBallDistanceMeter, Derby.HitTarget, Derby.ComboCnt, WasPowerHit, Skills));
        if (GAME_OPTION_MANAGER.CROWD_AMOUNT > 0)
        {
            PlaySound(SOUND_TYPE.eST_EFX_SPECIAL, AUDIO_CLIP.eff_crowd_shout);
        }

        KOV.UI_MANAGER.OnPlayEvent(PLAY_EVENT.ePE_HDERBY_HOMERUN, null);
        m_scoreBoard.SetHomerun(true);
        KOV.CROWD_MANAGER?.React(CrowdMoment.HomeRun, Derby.IS_FEVER_MODE);
        KOV.EFFECT.OnHomerunEffect(ball.GetPosition());
        Derby.AddAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_HOMERUN, 1);
        AddMissionCount(Goal.eCGT_HDERBY_HIT);
        AddMissionCount(Goal.eCGT_HDERBY_HOMERUN);
        AddMissionCount(DirectionGoals(Param.HIT_LRVALUE).Homerun);
        CountHit();
    }

    private void ScoreHit(BBHitBallObject ball)
    {
        m_UnscoredBall = null;
        if (Derby.CurBallDistanceMeter < 1)
        {
            Derby.CurDistance_Score = 0;
            Derby.ClearComboState();
            return;
        }

        Sound.PlayCrowdReaction(AUDIO_CLIP.eff_crowd_clap);
        float ratio = KOV.SINGLE.m_SelectStage?.m_ScoreLevelRatio ?? 1;
        Derby.HitTarget = FindTarget(ball);
        Derby.ProcessCombo();
        Book(DerbyScore.ForHit(Derby.CurBallDistanceMeter, Derby.HitTarget, Derby.ComboCnt, WasPowerHit, Skills, ratio));
        if (!Derby.IS_FEVER_MODE)
        {
            AddMissionCount(Goal.eCGT_HDERBY_HIT);
        }

        AddMissionCount(HeightGoal(Param.HIT_LHVALUE));
        CountHit();
    }

    /// <summary>What every scoring ball moves, home run or not.</summary>
    private void CountHit()
    {
        // Before the gauges: the ball that fills the power gauge was not itself hit in power mode.
        if (!Derby.IS_FEVER_MODE)
        {
            SetMissionCount(Goal.eCGT_HDERBY_DIST, Derby.CurBallDistanceMeter);
            Derby.HitCount_NotFever++;
            ChargeGauges();
        }
        else
        {
            Derby.HitCount_Fever++;
            Derby.AddAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_FEVER_HIT, 1);
            AddMissionCount(Goal.eCGT_HDERBY_FEVER_HIT);
        }

        if (WasPowerHit)
        {
            AddMissionCount(Goal.eCGT_HDERBY_POWER_HIT);
        }

        AddMissionCount(DirectionGoals(Param.HIT_LRVALUE).Hit);
        SetMissionCount(Goal.eCGT_HDERBY_SCORE, Derby.TOTAL_SCORE);
        SetMissionCount(Goal.eCGT_HDERBY_COMBO, Derby.MaxComboCnt);
        AnnounceMissions();
    }

    private void OnTargetStruck(BBHitBallObject ball)
    {
        if (KOV.TIME_SCALE.LAST_TIME_SCALE == E_TIME_SCALE.eTS_DERBY_VIEW)
        {
            SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        }

        if (ball.GetDeryBallImpactMeshTYpe() is not { m_MeshType: MESH_TYPE.eMT_HDERBY_OBJECT } mesh)
        {
            return;
        }

        E_DERBY_POINT_TYPE eType = FindTarget(ball).Type;
        Derby.ImpactTr = eType == E_DERBY_POINT_TYPE.eDPT_NONE ? mesh.Owner : null;
        AddMissionCount(Goal.eCGT_HDERBY_HIT_OBJECT);
        AddMissionCount(TargetGoal(eType));
        AnnounceMissions();
        mesh.m_Animator?.Play("Target");
        mesh.MESH_TYPE_EVENT = E_MESH_TYPE_EVENT.eMTE_CRASHED;
        PlaySound(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_hr_target);
        Derby.AddAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_VXOBJECT_DESTORY, 1);
    }

    private void AddMissionCount(Goal eGoal)
    {
        if (IsSingleStage && eGoal != Goal.eCGT_NONE)
        {
            KOV.SINGLE.m_MissionManager.AddMissionCount(eGoal, 1);
        }
    }

    private void SetMissionCount(Goal eGoal, int count)
    {
        if (IsSingleStage)
        {
            KOV.SINGLE.m_MissionManager.SetMissionCount(eGoal, count);
        }
    }

    private void AnnounceMissions()
    {
        if (IsSingleStage)
        {
            Screen?.PushUIEvent(UI2_EVENT.eUE_CHALLENGE_MISSION_UPDATE);
        }
    }
}
