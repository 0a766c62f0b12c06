/*
 * Turns the tool's buttons, toggles and slider into changes of the pitcher, his pose, the camera
 * or the clock. Entering the prepare state puts a copied card on the mound, and the arm toggles
 * edit that copy. A throw computes its whole path first, draws it, and then pushes the state from
 * which the state table carries on. The handlers share the clock: holding a pose stops it, and a
 * throw sets it going again.
 */
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Match;

// Handles the controls of the ball tool: they change the pitcher or the view, or throw a pitch whose path is drawn.
public sealed partial class TMatchPlayQRZ7PracticePitcherPlay
{
    private const byte RightOverhandForm = 61;
    private const byte LeftOverhandForm = 80;

    /// <summary>
    /// Applied after each change of arm, so that the copied card has the same values whichever arm
    /// is chosen.
    /// </summary>
    private static readonly HDERBY_PITCHER_STAT s_toolStats = new()
    {
        iMental = 100,
        iPitch1 = 100,
        iPitch2 = 100,
        iPitch3 = 100,
        iPitch4 = 100,
        iPitch5 = 100,
        iPitch6 = 100,
        iPitch7 = 100,
        iPitch8 = 100,
    };

    /// <summary>
    /// Null until the prepare state is first entered, and again after Destroy.
    /// </summary>
    private PlayerCard? m_ToolCard;
    /// <summary>
    /// Loaded when the build finishes, hidden when a practice begins and destroyed with the match.
    /// Throws work without it.
    /// </summary>
    private SceneObject? m_PitchLine;

    public bool OnClick(BTC_TYPE2 eButton)
    {
        switch (eButton)
        {
            case BTC_TYPE2.eBTC_BALLTOOL_PITCHER_THROW_START or BTC_TYPE2.eBTC_BALLTOOL_PITCHER_CUSTOM_THROW_START:
                ThrowToolPitch();
                return true;
            case BTC_TYPE2.eBTC_BALLTOOL_PITCHER_MAX_HEIGHT: SetHeight(1); return true;
            case BTC_TYPE2.eBTC_BALLTOOL_PITCHER_MIN_HEIGHT: SetHeight(0); return true;
            case BTC_TYPE2.eBTC_BALLTOOL_PITCHER_ANIMATION_THROW: Hold(Delivery); return true;
            case BTC_TYPE2.eBTC_BALLTOOL_PITCHER_ANIMATION_THROW_END: Hold(PLAYER_MOTION_TYPE.ePMT_P_THROW_END2); return true;
            default: return false;
        }
    }

    public bool OnValueChange(BTC_TYPE2 eControl, bool bOn)
    {
        // Switching a toggle off changes nothing; the arm follows the one switched on.
        if (bOn && eControl is >= BTC_TYPE2.eBTC_BALLTOOL_RP_OVER and <= BTC_TYPE2.eBTC_BALLTOOL_LP_UNDER)
        {
            // Toggles and hands are matched by their distance from the first of each, so both
            // enums must list the arms in the same order. The second toggle after RP_OVER picks
            // the second hand after ePH_RP_OVER.
            ChangeArm(PITCHER_HAND.ePH_RP_OVER + (eControl - BTC_TYPE2.eBTC_BALLTOOL_RP_OVER));
        }

        return false;
    }

    public bool OnValueChange(BTC_TYPE2 eControl, int iValue)
    {
        if (eControl != BTC_TYPE2.eBTC_ACTION_CAMERA)
        {
            return false;
        }

        // LookFrom stores the view in the options, so it must run before they are saved.
        LookFrom(bBatter: iValue != 0);
        GAME_OPTION_MANAGER.SaveGameOptionData();
        return true;
    }

    public bool OnValueChange(BTC_TYPE2 eControl, float fValue)
    {
        if (eControl != BTC_TYPE2.eBTC_BALLTOOL_PITCHER_ANIMATION_POS)
        {
            return false;
        }

        // Samples the motion he last played, so the button pressed before decides which motion the
        // slider moves through.
        Pitcher.POBJECT?.LastSample(Pitcher.LAST_MOTION, fValue);
        return true;
    }

    /// <summary>Puts a copy of the pitcher on the mound, for the tool to change.</summary>
    private void OnEnterToolPrepare()
    {
        // Entering the state again keeps the first copy, with the arm chosen on it.
        m_ToolCard ??= CopyOf(DefenceTeam.CURR_PITCHER_PLAYER_CARD);
        TakeTheField(m_ToolCard);
        Pitcher.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_P_WAIT_2);
        LookFrom(bBatter: false);
    }

    private static PlayerCard CopyOf(PlayerCard card)
    {
        var copy = new PlayerCard();
        copy.CopyFrom(card);
        // The copy needs a base info of its own before values go in, because ChangeArm writes the
        // hand there and must not reach the team's card.
        copy.SetBaseInfo(new NM_PLAYER_CARD_BASE());
        copy.m_BaseInfo.CopyFrom(card.m_BaseInfo);
        return copy;
    }

    private void ThrowToolPitch()
    {
        // The throw position has to be set for this delivery before the path is built from the
        // pitcher.
        Pitcher.CalcPitcherThrowPos(Delivery);
        Log.Info($"던지기 위치1 {Coordinates(Pitcher.THROW_POS)}");
        Param.CalcThrowBallToolBuild(Pitcher, PLAYER_PITCH.eP_PITCH8_CHANGE_UP, new Vector2(0, BBMath.ZoneCenterY));
        Log.Info($"제로 포즈 {Coordinates(Param.FIN_POS)}");
        m_PitchLine?.SetActive(true);
        m_PitchLine?.Get<LineRenderer>()?.Points = [.. Param.SPLINE!.BuildVertexList()];
        // A held pose or an earlier pitch may have left the clock stopped.
        SetTimeScale(E_TIME_SCALE.eTS_NORMAL);
        m_Match.PushState(State.eTPS_QRZ7_BALLTOOL_THROW_START);
    }

    private static string Coordinates(Vector3 point) => $"{point.X},{point.Y},{point.Z}";

    private void SetHeight(float fHeight)
    {
        Pitcher.PLAYER_CARD.m_CostumeInfo.m_fHeight = fHeight;
        Pitcher.POBJECT?.ApplyHeight(fHeight);
    }

    /// <summary>
    /// Starts the motion and then stops the clock, which stays stopped until the next throw.
    /// </summary>
    private void Hold(PLAYER_MOTION_TYPE eMotion)
    {
        Pitcher.PlayAnimationForce(eMotion);
        SetTimeScale(E_TIME_SCALE.eTS_STOP);
    }

    private void ChangeArm(PITCHER_HAND eHand)
    {
        if (m_ToolCard is null)
        {
            return;
        }

        m_ToolCard.m_BaseInfo.m_PitcherHand = eHand;
        // Relies on the enum listing the right arms before ePH_LP_OVER and the left arms from
        // there on.
        m_ToolCard.m_CostumeInfo.m_HandType = eHand >= PITCHER_HAND.ePH_LP_OVER ? PLAYER_HAND.ePH_LTLH : PLAYER_HAND.ePH_RTRH;
        m_ToolCard.m_CostumeInfo.m_FormType = eHand switch
        {
            PITCHER_HAND.ePH_RP_OVER => RightOverhandForm,
            PITCHER_HAND.ePH_LP_OVER => LeftOverhandForm,
            _ => 0,
        };
        m_ToolCard.ApplyHderbyPitcherStat(s_toolStats);
        TPLAY_INFO!.ChangePracticePitcher(m_ToolCard);
        Pitcher.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_P_WAIT_2);
    }

    private void LoadPitchLine() => m_PitchLine = HDATA.IF.LoadObject("_NR/Etc/SplineRenderer_Cur");
}
