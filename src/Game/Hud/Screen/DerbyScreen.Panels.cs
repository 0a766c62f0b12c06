/*
 * Match states decide which panels are visible and when they are filled, while UI commands change
 * single values in between. OnEnterModule passes each state to ShowPanels: the first turn fills
 * both players' panels, each BATTING_READY shows and refreshes them through ShowPlayers, and the
 * throw and result states update them pitch by pitch. ExecuteUICommand hands the commands it does
 * not handle itself to CommandPanels. The panels get their numbers from Derby and the current
 * cards, so those must be up to date before a state or command arrives.
 */
using Longball.Game.Tools;
using Command = Longball.Game.Ui.TPUI2_COMMAND;
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Hud;

// The panels around the picture: introduction, top bar with the fever gauge, points of a hit, and the two players.
public abstract partial class DerbyScreen
{
    [At("PlayerInfo")] private readonly TPU2_IGPlayerInfo m_PlayerInfo = new();
    [At("TopbarGroup")] private readonly TPU2_HomerunDerby_PlayScore2 m_playScoreUI = new();
    /// <summary>
    /// Bound to the same node as m_playScoreUI, so a change to "TopbarGroup" in the layout affects
    /// both.
    /// </summary>
    [At("TopbarGroup")] private readonly TPU2_HomerunDerby_OverDrive m_OverDriveUI = new();
    [At("DisplayGroup")] private readonly TPU2_HomerunDerby_Combo m_ComboUI = new();
    [At("IGPlayerDetailInfo/DPlayerInfoDetail")] private readonly TPU2_IGPowerPlayer m_PowerBatter = new();
    [At("IGPlayerDetailInfo/DPitcherInfoDetail")] private readonly TPU2_IGPowerPitcher m_PowerPitcher = new();

    protected override void OnBind() => LoadTool(new TPU2_ToolHDerby());

    private void ShowPanels(State eState)
    {
        switch (eState)
        {
            case State.eTPS_QRZ7_HDERBY_START:
                m_playScoreUI.FillData(Mode);
                break;
            case State.eTPS_QRZ7_HDERBY_PITCHER_APP:
                m_PlayerInfo.FillPitcher(PitcherCard, PlayInfo.DEFENSE_TEAM);
                break;
            case State.eTPS_QRZ7_HDERBY_BATTER_APP:
                // The batter's close-up needs the whole picture, so the top bar stays hidden until the first pitch is due.
                m_playScoreUI.SetActive(false);
                m_PlayerInfo.FillBatter(BatterCard, PlayInfo.ATTACK_TEAM);
                m_ComboUI.SetSDPGroupActive(BatterCard);
                break;
            case State.eTPS_QRZ7_HDERBY_TARGET_VIEW:
                m_PlayerInfo.Leave();
                break;
            case State.eTPS_QRZ7_HDERBY_TUTORIAL_START:
                // Makes room for the tutorial's text.
                m_PlayerInfo.SetActive(false);
                break;
            // The only place that calls FillData on the two players' panels. ShowPlayers merely
            // refreshes them later, so this state has to come before the first BATTING_READY.
            case State.eTPS_QRZ7_HDERBY_FIRST_TURN_START:
                m_PlayerInfo.Leave();
                m_PowerBatter.FillData(BatterCard);
                m_PowerPitcher.FillData(PitcherCard);
                break;
            case State.eTPS_QRZ7_HDERBY_BATTING_READY:
                ShowPlayers();
                break;
            case State.eTPS_QRZ7_HDERBY_THROW or State.eTPS_QRZ7_HDERBY_THROW_SLOW:
                // Removes the previous pitch's speed. The new one is filled in when the pitch
                // ends, by THROW_END_RESULT or HIT_TIMEMACHINE_PLAY.
                m_PowerPitcher.ClearBallSpeed();
                // The pitch is named only while the user's team is in the field; a batting user
                // gets no name from here.
                if (!UserBats)
                {
                    m_PowerPitcher.NamePitch();
                }

                m_PowerPitcher.FillPitcherReduce(bForce: false);
                m_ComboUI.OnPitch();
                break;
            case State.eTPS_QRZ7_HDERBY_THROW_END_RESULT:
                m_PowerPitcher.FillBallSpeed(PitcherCard);
                break;
            case State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_PLAY:
                // Unforced, unlike the refresh in ShowPlayers. The last argument also differs:
                // here it is true outside fever, there it comes from CheckApplyStrength.
                m_PowerBatter.FillBatterReduce(BatterCard, bForce: false, !Derby.IS_FEVER_MODE);
                m_PowerPitcher.FillBallSpeed(PitcherCard);
                break;
            case State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_START:
                // Clears the combo display before fever is announced. The next BATTING_READY
                // activates m_ComboUI again through ShowPlayers.
                m_ComboUI.AllComboUIDeActive();
                m_OverDriveUI.AnnounceFever();
                break;
            case State.eTPS_QRZ7_HDERBY_BATTING_OVERDRIVE_END:
                m_OverDriveUI.AnnounceFeverEnd();
                break;
            case State.eTPS_QRZ7_VEXIL_GAME_END_SELECT_DEPLOY:
                HidePanels();
                break;
        }
    }

    /// <summary>
    /// Runs at each BATTING_READY, so it has to be repeatable. It also ends the time without a top
    /// bar that began at BATTER_APP, and forces both reduce displays to refresh, whereas the throw
    /// and hit states pass false.
    /// </summary>
    private void ShowPlayers()
    {
        m_playScoreUI.SetActive(true);
        m_ComboUI.SetActive(true);
        m_PowerBatter.SetActive(true);
        m_PowerBatter.FillBatterReduce(BatterCard, bForce: true, Derby.CheckApplyStrength());
        m_PowerBatter.FillPotentials(BatterCard);
        m_PowerBatter.FillBooster(PlayInfo.MY_TEAM);
        m_PowerPitcher.SetActive(true);
        m_PowerPitcher.FillPotentials(PitcherCard);
        // A batting user is told to watch the ball, whoever the opponent is. A pitching user is
        // told to aim only against a person, because GetReady shows the aim mark only then;
        // against the computer the hint is just to choose a pitch.
        m_PowerPitcher.SetHint(
            UserBats ? Texts.WatchTheBall : AgainstPerson ? Texts.ChooseAndAimPitch : Texts.ChoosePitch);
        m_PowerPitcher.FillPitcherReduce(bForce: true);
    }

    /// <summary>
    /// Receives no parameter: ExecuteUICommand drops iParam, so the sender must update Derby before
    /// it sends a command. Commands without a case are ignored, which matters because the default
    /// branch there forwards everything it does not know.
    /// </summary>
    private void CommandPanels(Command eCommand)
    {
        switch (eCommand)
        {
            case Command.eTU2C_SHOW_SCORE_GROUP: m_playScoreUI.ShowScoreGroup(); break;
            case Command.eTU2C_UPDATE_BALL_COUNT: m_playScoreUI.SetBallCount(Derby.RemainBallCount); break;
            case Command.eTU2C_UPDATE_SCORE: m_playScoreUI.UpdateScore(Derby.TOTAL_SCORE); break;
            case Command.eTU2C_UPDATE_HOMERUN_COUNT: m_playScoreUI.UpdateHomerun(Derby.HomerunCnt); break;
            // The sender picks the unit by picking the command. Both variants write to the same
            // display, so the later one wins.
            case Command.eTU2C_UPDATE_MAX_BALL_DISTANCE_METER: ShowLongest(Derby.MaxBallDistanceMeter); break;
            case Command.eTU2C_UPDATE_MAX_BALL_DISTANCE_FT: ShowLongest(Derby.MaxBallDistanceFT); break;

            case Command.eTU2C_HOMERUNDERBY_RESET_UI_COMBO: m_ComboUI.AllComboUIDisable(); break;
            case Command.eTU2C_CENTER_HOMERUN: m_ComboUI.SetCenterHomerun(Derby.PURE_HOMERUN_BONUS); break;
            case Command.eTU2C_UPDATE_CENTER_DISTANCE_METER: CallDistance(Derby.CurBallDistanceMeter); break;
            case Command.eTU2C_UPDATE_CENTER_DISTANCE_FT: CallDistance(Derby.CurBallDistanceForFT); break;
            case Command.eTU2C_UPDATE_CENTER_COMBO: m_ComboUI.SetCenterCombo(Derby.ComboCnt, Derby.m_combo_score); break;
            case Command.eTU2C_SHOW_FOUL_SIGN: m_ComboUI.ShowFoulSign(); break;

            // Fever touches two panels, each with its own command. FEVER_MODE_ON alone leaves
            // m_playScoreUI as it was until the PLAYER_CARD variant is sent too; the same holds
            // for switching off.
            case Command.eTU2C_FEVER_MODE_ON: m_OverDriveUI.FeverMode_On(); break;
            case Command.eTU2C_FEVER_MODE_ON_PLAYER_CARD: m_playScoreUI.FeverMode_On(); break;
            case Command.eTU2C_CHECK_FEVER_START_TEXT: m_OverDriveUI.CheckFeverStartText(); break;
            case Command.eTU2C_FEVER_MODE_OFF: m_OverDriveUI.FeverMode_Off(); break;
            case Command.eTU2C_FEVER_MODE_OFF_PLAYER_CARD: m_playScoreUI.FeverMode_Off(); break;

            // Three commands share one refresh. Unlike the fever PLAYER_CARD commands, the one for
            // power mode goes to the batter's panel and not to m_playScoreUI.
            case Command.eTU2C_UPDATE_PLAYER_POWER or Command.eTU2C_UPDATE_POWER_MODE:
            case Command.eTU2C_POWER_MODE_OFF_PLAYER_CARD:
                m_PowerBatter.FillFocusPower();
                break;
            case Command.eTU2C_UPDATE_PLAYER_POWER_FORCE: m_PowerBatter.SetForceFocusPower(); break;
            case Command.eTU2C_INGAME_SKILL_REFRESH_BATTER_STAT_INFO: m_PowerBatter.FillStat(BatterCard, true); break;
            case Command.eTU2C_INGAME_SKILL_REFRESH_PITCHER_STAT_INFO: m_PowerPitcher.FillPitchStat(PitcherCard); break;
        }
    }

    /// <summary>
    /// The cast drops the fraction and does not round: 131.9 is shown as 131.
    /// </summary>
    private void ShowLongest(float distance) => m_playScoreUI.UpdateDistance((int)distance);

    private void CallDistance(int distance) => m_ComboUI.SetCenterDistance(distance, Derby.PURE_DIST_SCORE);

    /// <summary>
    /// Lets a derived screen show the top bar without the players' panels. It sets the ball count
    /// as well, which ShowPlayers leaves to eTU2C_UPDATE_BALL_COUNT.
    /// </summary>
    protected void ShowTopBar()
    {
        m_playScoreUI.SetActive(true);
        m_playScoreUI.SetBallCount(Derby.RemainBallCount);
    }

    /// <summary>
    /// Called at GAME_END_SELECT_DEPLOY and available to derived screens. m_PlayerInfo is not
    /// touched here; it is dismissed earlier, by TARGET_VIEW, TUTORIAL_START or FIRST_TURN_START.
    /// </summary>
    protected void HidePanels()
    {
        m_playScoreUI.SetActive(false);
        m_ComboUI.AllComboUIDeActive();
        m_ComboUI.SetActive(false);
        m_PowerBatter.SetActive(false);
        m_PowerPitcher.SetActive(false);
    }
}
