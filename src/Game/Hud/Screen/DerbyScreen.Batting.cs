using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Hud;

// Shows the strike zone and the batting controls as each state of the match needs them.
public abstract partial class DerbyScreen
{
    private static PitchTrack Track => KOV.PITCH_TRACK!;

    private static bool UserBats => PlayInfo.MY_TEAM.IS_ATTACK_TEAM;

    /// <summary>Whether the user's batter has the manual strike skill. If so, there is no count-in.</summary>
    private static bool HasManualStrike => UserBats && GameUtil.IsHaveManualStrikeSkill(BatterCard);

    /// <summary>Whether a sign below the top bar announces full power, fever or the count-in.</summary>
    protected bool ShowsPitchSign => m_PowerModeStartUI.ActiveSelf || m_OverDriveUI.ShowsWords || m_DerbyTimer.IsCountingIn;

    private void ShowBatting(State eState)
    {
        switch (eState)
        {
            case State.eTPS_QRZ7_HDERBY_TUTORIAL_START:
                Track.SetActive(E_SZONE_OBJECT.StrikeZone, true);
                Track.PlayTutGuide(BatterCard.IS_LEFTHITTER);
                break;
            case State.eTPS_QRZ7_HDERBY_FIRST_TURN_START:
                m_GameInput.SetActive(true);
                Track.SetActiveTutGuide(false);
                if (HasManualStrike)
                {
                    KOV.TMATCH_MANAGER.CURR_MATCH!.PushState(State.eTPS_QRZ7_HDERBY_MANUAL_STRIKE_ANI_WAIT);
                }

                break;
            case State.eTPS_QRZ7_HDERBY_BATTING_READY:
                GetReady();
                break;
            case State.eTPS_QRZ7_HDERBY_BATTING_PLAYBALL:
                m_DerbyTimer.PlayBall();
                break;
            case State.eTPS_QRZ7_HDERBY_THROW_START:
                m_DerbyTimer.Clear();
                m_SenseButton.SetActive(UserBats && !m_SensePopUp.GetActive());
                break;
            case State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW:
                Track.m_SwingResult.HideEffect();
                break;
            case State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START or State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END:
                Track.m_SwingResult.HideEffect();
                m_Arrow.Clear();
                break;
            case State.eTPS_QRZ7_HDERBY_THROW_END_RESULT when UserBats:
                Track.m_SwingResult.FillData(PlayInfo, Track);
                break;
            case State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY when UserBats:
                m_SenseButton.SetActive(false);
                OnContact();
                break;
            case State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY:
                Track.SetActive(E_SZONE_OBJECT.PitcherAimPos, false);
                break;
            case State.eTPS_QRZ7_VEXIL_GAME_END_READY or State.eTPS_QRZ7_VXVSPLAY_GAME_END_READY:
            case State.eTPS_QRZ7_VXVSPLAY_CHANGE_INNING_START_1:
                PutBatAway();
                break;
        }
    }

    private void GetReady()
    {
        Track.SetActive(E_SZONE_OBJECT.BContact, UserBats);
        Track.SetActive(E_SZONE_OBJECT.Bat, UserBats);
        Track.SetActive(E_SZONE_OBJECT.PitcherAimPos, !UserBats && AgainstPerson); // a computer batter ignores the aim
        if (Derby.IsPitchRepeated)
        {
            m_DerbyTimer.ResetStep();
        }

        if (!HasManualStrike)
        {
            m_DerbyTimer.CountIn();
        }

        // Announces full power only now, just before the pitch, although the gauge may have filled while a ball was in the air.
        m_PowerModeStartUI.SetActive(Derby.IS_POWER_MODE && Derby.IsCalm && !Derby.IsPitchRepeated);
    }

    /// <summary>Shows advice on the swing, unless it was a home run.</summary>
    private static void OnContact()
    {
        if (KOV.BALL_MANAGER.HIT_BALL?.BBall.CheckHomeRun() != true)
        {
            Track.m_SwingResult.FillData(PlayInfo, Track);
        }
    }

    /// <summary>Hides the strike zone, the controls and the exit button when a side has finished batting.</summary>
    private void PutBatAway()
    {
        ClosePopups();
        m_SenseButton.SetActive(false);
        m_GameInput.SetActive(false);
        m_ObjExitBtn.SetActive(false);
        m_Arrow.Clear();
        Track.AllClear();
    }
}
