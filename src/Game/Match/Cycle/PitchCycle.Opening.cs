using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// The opening shots: pitcher, targets and batter.
public abstract partial class PitchCycle
{
    protected static void ShowControls()
    {
        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_ACTIVE_EXIT_BUTTON);
        Show(TPUI2_COMMAND.eTU2C_SHOW_SCORE_GROUP);
    }

    /// <summary>Resets the derby's score and counters, puts the pitcher on the mound, and prepares the first batter.</summary>
    protected void TakeTheField()
    {
        Derby.DerbyPlayClear();
        PlayInfo.InitializeDerby(PlayInfo.ATTACK_TEAM.GetBatterLineup(BATTER_LINEUP.eBL_NUM_1).PLAYER_CARD);
        Screen?.PushUIEvent(UI2_EVENT.eUE_HDERBY_GAME_CHANGE_CONTACT);
        KOV.GROUND_MANAGER.HDERBY_ClearCrashedObject();
    }

    private void OnEnterStart()
    {
        Pitcher.POBJECT?.SetActive(true);
        Pitcher.PitcherAppearanceMotion();
        Match.PushState(State.eTPS_QRZ7_HDERBY_PITCHER_APP);
    }

    private static void PlayOpeningMusic()
    {
        if (BBMath.CalcRandomPer100(30))
        {
            PlayMusic(AUDIO_CLIP.eff_hr_lobby_bgm, 0.4f);
        }
        else
        {
            PlayMusic(BBMath.CalcRandomPer100(50) ? AUDIO_CLIP.bgm_highlight : AUDIO_CLIP.eff_team_creation_bgm, 0.5f);
        }

        Sound.PlayCheerSongPeople(true);
    }

    private static void OnEnterOpenApp()
    {
        KOV.UI_GLOBAL.SetActiveSceneLoading(false);
        Show(TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP);
    }

    private void OnEnterPitcherApp()
    {
        Camera.ActivePostProcessVolume();
        Match.MD_STATE_TIME_LENGTH =
            BBMath.CalcRandomPer100(50) ? Pitcher.PitcherAppearanceMotion() : Pitcher.PitcherAppearanceMotion2();
        CutTo(E_CAMERA_TYPE2.eCT_PAPP);
        m_scoreBoard.SetPlayerInfo(CHANGE_PLAYER_TYPE.E_PITCHER, Pitcher.PLAYER_CARD);
        Sound.PlayCheerSong();
        Show(TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP);
    }

    private void OnEnterTargetView()
    {
        PlayInfo.ATTACK_TEAM.CreateHRDerbyBatter(PlayInfo, SIPLAYER_ROLE.eSR_DERBY_BATTER);
        Pitcher.PitcherAppearanceMotionTargetView();
        KOV.GROUND_MANAGER.ShowPointTarget();
        CutTo(E_CAMERA_TYPE2.eCT_HDERBY_TARGET_VIEW);
        Show(TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP);
    }

    private void OnEnterBatterApp()
    {
        PlayInfo.BHIT_DEFINE = PlayInfo.PREV_BHIT_DEFINE = BATTER_HIT_DEFINE.eBHD_PRECISE;
        Show(TPUI2_COMMAND.eTU2C_SET_STICK_HIT_MODE_POS);
        Track?.SetActive(BySide(E_SZONE_OBJECT.Bat_Left, E_SZONE_OBJECT.Bat_Right), true);
        Track?.SetActive(E_SZONE_OBJECT.BContact, false);
        Track?.ChangeContactSetProperty(PlayInfo.BHIT_DEFINE);
        Match.MD_STATE_TIME_LENGTH = Batter.BatterAppearanceMotion() * 0.93f;
        m_Tuning.FollowDistance = KOV.TBL.Get<SI2OverallGroupTBL>().FindIndex(BatterCard.CalcBatterOverall()) switch
        {
            >= 1 and <= 3 => 50,
            >= 4 and <= 6 => 65,
            _ => 80,
        };
        CutTo(BySide(E_CAMERA_TYPE2.eCT_HDERBY_BATTER_APP_L, E_CAMERA_TYPE2.eCT_HDERBY_BATTER_APP_R));
        Pitcher.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_P_WAIT_1);
        Show(TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP);
        PlayInfo.CheckVexilStartSkill();
        m_scoreBoard.SetPlayerInfo(CHANGE_PLAYER_TYPE.E_BATTER, BatterCard);
    }

    private void OnEnterFirstTurnStart()
    {
        m_scoreBoard.Dim();
        Derby.InitStrength();
        Show(TPUI2_COMMAND.eTU2C_DEACTIVE_SKIP_GROUP);
    }

    protected void SkipShot()
    {
        Show(TPUI2_COMMAND.eTU2C_DEACTIVE_SKIP_GROUP);
        if (Stages.TryGetValue(Match.MD_STATE, out PitchStage? stage) && stage.IsShot)
        {
            Match.AddModuleTimeForSkip();
        }
    }
}
