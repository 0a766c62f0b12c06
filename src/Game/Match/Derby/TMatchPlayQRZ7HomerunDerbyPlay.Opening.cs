using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// The opening shots: emblem, pitcher, targets, batter and, on the first two stages, the swing guide.
public sealed partial class TMatchPlayQRZ7HomerunDerbyPlay
{
    private SceneObject? m_LogoEmblem;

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

    private static void ShowControls()
    {
        KOV.UI_MANAGER.ExecuteUICommand(TPUI2_COMMAND.eTU2C_ACTIVE_EXIT_BUTTON);
        Show(TPUI2_COMMAND.eTU2C_SHOW_SCORE_GROUP);
    }

    private void LoadLogoEmblem()
    {
        m_LogoEmblem ??= Template.Load("3DData/Etc/3DRTT/pfFX_HRderby_Emblem", Camera.MAIN_TRANSFORM?.Owner);
        m_LogoEmblem?.Transform.LocalPosition = Vector3.UnitZ;
        m_LogoEmblem?.SetActive(false);
    }

    private void ClearLogoEmblem()
    {
        m_LogoEmblem?.DestroyNow();
        m_LogoEmblem = null;
    }

    private void OnEnterPrepare()
    {
        Derby.DerbyPlayClear();
        m_CurDeryBatter = m_PlayInfo.InitializeDerby(m_PlayInfo.ATTACK_TEAM.GetBatterLineup(BATTER_LINEUP.eBL_NUM_1).PLAYER_CARD);
        Screen?.PushUIEvent(UI2_EVENT.eUE_HDERBY_GAME_CHANGE_CONTACT);
        KOV.GROUND_MANAGER.HDERBY_ClearCrashedObject();
        if (m_LogoEmblem is not null)
        {
            m_LogoEmblem.SetActive(true);
            Sound.PlayDelayed(SOUND_TYPE.eST_EFX, AUDIO_CLIP.eff_intro_emblem, 0.5f);
        }

        Pitcher.POBJECT?.SetActive(false);
        CutTo(E_CAMERA_TYPE2.eCT_HDERBY_OPENNING);
        UpdateBooster();
        m_Match.PushState(State.eTPS_QRZ7_HDERBY_OPEN_APP);
    }

    /// <summary>Spends the boosters reserved for this game. The server knows a battle as mode 5, level 100.</summary>
    private void UpdateBooster()
    {
        if (Mode == E_GAME_MODE.eGM_QRZ7_HOMERUN_DERBY_BATTLE)
        {
            KOV.BOOSTER.CheckUseBoosterItem(5, 100, 0);
        }
        else
        {
            KOV.BOOSTER.CheckUseBoosterItem(3, (byte)KOV.SINGLE.m_SelectLevel, (byte)KOV.SINGLE.m_iSelectStage);
        }
    }

    private void OnEnterStart()
    {
        ClearLogoEmblem();
        Pitcher.POBJECT?.SetActive(true);
        Pitcher.PitcherAppearanceMotion();
        m_Match.PushState(State.eTPS_QRZ7_HDERBY_PITCHER_APP);
    }

    private void OnEnterPitcherApp()
    {
        Camera.ActivePostProcessVolume();
        m_Match.MD_STATE_TIME_LENGTH =
            BBMath.CalcRandomPer100(50) ? Pitcher.PitcherAppearanceMotion() : Pitcher.PitcherAppearanceMotion2();
        CutTo(E_CAMERA_TYPE2.eCT_PAPP);
        m_scoreBoard.SetPlayerInfo(CHANGE_PLAYER_TYPE.E_PITCHER, Pitcher.PLAYER_CARD);
        Sound.PlayCheerSong();
        Show(TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP);
    }

    private void OnEnterTargetView()
    {
        m_PlayInfo.ATTACK_TEAM.CreateHRDerbyBatter(m_PlayInfo, SIPLAYER_ROLE.eSR_DERBY_BATTER);
        Pitcher.PitcherAppearanceMotionTargetView();
        KOV.GROUND_MANAGER.ShowPointTarget();
        CutTo(E_CAMERA_TYPE2.eCT_HDERBY_TARGET_VIEW);
        Show(TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP);
    }

    private void OnEnterBatterApp()
    {
        m_PlayInfo.BHIT_DEFINE = m_PlayInfo.PREV_BHIT_DEFINE = BATTER_HIT_DEFINE.eBHD_PRECISE;
        Show(TPUI2_COMMAND.eTU2C_SET_STICK_HIT_MODE_POS);
        Track?.SetActive(BySide(E_SZONE_OBJECT.Bat_Left, E_SZONE_OBJECT.Bat_Right), true);
        Track?.SetActive(E_SZONE_OBJECT.BContact, false);
        m_Match.MD_STATE_TIME_LENGTH = m_CurDeryBatter.BatterAppearanceMotion() * 0.93f;
        m_Tuning.FollowDistance = KOV.TBL.Get<SI2OverallGroupTBL>().FindIndex(BatterCard.CalcBatterOverall()) switch
        {
            >= 1 and <= 3 => 50,
            >= 4 and <= 6 => 65,
            _ => 80,
        };
        CutTo(BySide(E_CAMERA_TYPE2.eCT_HDERBY_BATTER_APP_L, E_CAMERA_TYPE2.eCT_HDERBY_BATTER_APP_R));
        Pitcher.PlayAnimationForce(PLAYER_MOTION_TYPE.ePMT_P_WAIT_1);
        Show(TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP);
        m_PlayInfo.CheckVexilStartSkill();
        m_scoreBoard.SetPlayerInfo(CHANGE_PLAYER_TYPE.E_BATTER, BatterCard);
    }

    private void OnEnterCheckTutorial()
    {
        m_scoreBoard.Dim();
        if (KOV.SINGLE.m_SelectLevel == 1 && KOV.SINGLE.m_iSelectStage is 1 or 2)
        {
            TakePositions();
            CutTo(BattingCamera);
            Show(TPUI2_COMMAND.eTU2C_ACTIVE_SKIP_GROUP);
            m_Match.PushState(State.eTPS_QRZ7_HDERBY_TUTORIAL_START);
        }
        else
        {
            m_Match.PushState(State.eTPS_QRZ7_HDERBY_FIRST_TURN_START);
        }
    }

    private void OnEnterFirstTurnStart()
    {
        Derby.InitStrength(BatterCard, Pitcher.PLAYER_CARD);
        Show(TPUI2_COMMAND.eTU2C_DEACTIVE_SKIP_GROUP);
    }

    private void SkipShot()
    {
        Show(TPUI2_COMMAND.eTU2C_DEACTIVE_SKIP_GROUP);
        if (m_Match.MD_STATE is State.eTPS_QRZ7_HDERBY_OPEN_APP or State.eTPS_QRZ7_HDERBY_PITCHER_APP
            or State.eTPS_QRZ7_HDERBY_TARGET_VIEW or State.eTPS_QRZ7_HDERBY_BATTER_APP or State.eTPS_QRZ7_HDERBY_TUTORIAL_START)
        {
            m_Match.AddModuleTimeForSkip();
        }
    }
}
