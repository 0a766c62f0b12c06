/*
 * Chooses the controls of a versus match by the match's state and by which team defends. While the
 * user's team defends, OnEnterModule offers the pitch buttons before the throw and switches the
 * input off at a time machine reset. Other states, and the user's turn at bat, are left to the
 * base class.
 */
using State = Longball.Game.Match.TMATCHPLAYER_STATE;

namespace Longball.Game.Hud;

/// <summary>The input of a versus match: the hit stick while the user bats, his pitches and their aim while he pitches.</summary>
public sealed class TPU2_IGVSPlayInput : TPU2_IGHDerbyInput
{
    [At("BallTypeGroup")] private readonly UICVSPlay_InGame_BallTypeGroup m_BallTypeGroup = new();

    /// <summary>
    /// Needs a current match: without one this is null, and the guards in OnEnterModule would
    /// throw.
    /// </summary>
    private static TBAEPlayInfo PlayInfo => KOV.TMATCH_MANAGER.GetCurrMatchPlayInfo()!;

    public override void ActiveInputTypeGroup(GAME_INPUT_TYPE eType)
    {
        base.ActiveInputTypeGroup(eType);
        // Any other input type hides the pitch buttons, so a change of type needs no separate call
        // to remove them.
        m_BallTypeGroup.SetActive(eType == GAME_INPUT_TYPE.eIT_BALLTYPE_GROUP);
    }

    public override void OnEnterModule(State eState)
    {
        switch (eState)
        {
            case State.eTPS_QRZ7_HDERBY_BATTING_READY when PlayInfo.MY_TEAM.IS_DEFENSE_TEAM:
                ActiveInputTypeGroup(GAME_INPUT_TYPE.eIT_BALLTYPE_GROUP);
                // The buttons are filled before the default is chosen, since that choice compares
                // the ratings of the active buttons.
                m_BallTypeGroup.FillPitcher(PlayInfo.DEFENSE_TEAM.CURR_PITCHER_PLAYER_CARD);
                m_BallTypeGroup.SetDeafultBallType();
                break;
            case State.eTPS_QRZ7_HDERBY_THROW_START when PlayInfo.MY_TEAM.IS_DEFENSE_TEAM:
                m_BallTypeGroup.HideAdvice();
                base.OnEnterModule(eState);
                break;
            case State.eTPS_QRZ7_HDERBY_HIT_TIMEMACHINE_RESET when PlayInfo.MY_TEAM.IS_DEFENSE_TEAM:
                ActiveInputTypeGroup(GAME_INPUT_TYPE.eIT_DEACTIVE_ALL);
                break;
            default:
                base.OnEnterModule(eState);
                break;
        }
    }
}
