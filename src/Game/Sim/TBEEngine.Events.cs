/*
 * Connects the match with the engine while a turn is computed. OnPlayEvent passes each event on to
 * the engine method that deals with it, and its result tells the caller whether a case matched.
 * The parameter methods exchange single values by key, so that the caller needs no access to the
 * engine's balls or result.
 */
using static Longball.Game.Core.PLAY_EVENT;

namespace Longball.Game.Sim;

// Events and parameters that the match exchanges with the engine while a turn is computed.
public sealed partial class TBEEngine
{
    /// <summary>Returns false if the engine does not handle the event.</summary>
    public bool OnPlayEvent(PLAY_EVENT ePlayEvent, object? tbeObj)
    {
        // Null for any other payload. The cases that read message need a TBEMessage, while eTBE
        // events without one, such as the judging of a pitch, ignore it.
        var message = tbeObj as TBEMessage;
        switch (ePlayEvent)
        {
            case ePE_TBE_HOMERUN_IMPACT:
                EndByBall(message!, DTEAM_RESULT.eDR_HOME_RUN, TBE_MSG.eTMSG_NOTIFY_HOMERUN);
                break;
            case ePE_TBE_2BASE_IMPACT:
                EndByBall(message!, DTEAM_RESULT.eDR_2BASE, TBE_MSG.eTMSG_NOTIFY_2BASERUN);
                break;
            case ePE_TBE_FOUL_BALL:
                EndByBall(message!, DTEAM_RESULT.eDR_FOUL_BALL, TBE_MSG.eTMSG_NOTIFY_FOUL_BALL);
                break;
            // Has to stand before the next case, which would otherwise take a dropped foul fly for
            // a first bounce. If the ball was caught in the air, neither case matches and the
            // method returns false.
            case ePE_TBE_HITBALL_IMPACT when Defenders.DR_RESULT == DTEAM_RESULT.eDR_FOUL_FLY_BALL:
                DropFoulFly(message!);
                break;
            case ePE_TBE_HITBALL_IMPACT when Defenders.BallResult != BALL_RESULT.eBR_FLY_CATCH_RESULT:
                Runners.OnBallFirstBound();
                break;
            case ePE_TBE_STEALBASE_START:
                NotifyStealBaseFromPitcher(message!.tLine);
                break;
            case ePE_TBE_HIT or ePE_TBE_BUNT_HIT:
                NotifyHitMsgFromPlayer(message!.tLine, bBunt: ePlayEvent == ePE_TBE_BUNT_HIT);
                break;
            case ePE_TBE_JUDGE_THROWBALL:
                JudgeThrowBall();
                break;
            case ePE_TBE_CALC_TURNEND:
                // The one event here whose payload is a player; another type makes the cast throw.
                CalcTurnEndMessage((TBAEPlayer)tbeObj!);
                break;
            case ePE_TBE_DESTROY_ALL_ABALL:
                DestroyAllBall();
                break;
            case ePE_TBE_CREATE_THROW_BALL:
                CreateThrowBall();
                break;
            case ePE_TBE_DEFENDER_DEFAULT_WAIT:
                DefenderDefaultWiat();
                break;
            case ePE_TBE_RUNNRT_DEFAULT_WAIT:
                RunnerDefaultWait();
                break;
            case ePE_TBE_BUILD_ATTACKPLAYER_STATUS:
                // The catcher has stepped aside for an intentional walk.
                StartPitch();
                break;
            // Counts as handled only if the out ends the inning. After any other out the result is
            // false, although the event is known.
            case ePE_TBE_BASE_OUT or ePE_TBE_FLYBALL_CATCH_OUT or ePE_TBE_STRIKE_OUT when PLAYER_AI.CheckChangeInning(TPLAY_INFO):
                EndInning();
                break;
            default:
                return false;
        }

        return true;
    }

    public void SendParameter(IPARAM_TYPE eType, int iValue)
    {
        // Other keys are ignored without notice.
        if (eType == IPARAM_TYPE.eIPT_TBE_THROWBALL_TIME)
        {
            ThrowBall.CREATE_TIME_4SIMUL = iValue;
        }
    }

    /// <summary>
    /// An unknown key gives 0, which is also the answer when no thrown ball exists.
    /// </summary>
    public int RetriveParameter(IPARAM_TYPE eType) => eType switch
    {
        IPARAM_TYPE.eIPT_SIRESULT => (int)MD_RESULT,
        IPARAM_TYPE.eIPT_TBE_THROWBALL_EXIST => CheckThrowBallExist() ? 1 : 0,
        _ => 0,
    };

    /// <summary>
    /// Hands out the engine's own ball, so changes made by the caller reach the simulation.
    /// </summary>
    public object? RetriveParameterObject(IPARAM_TYPE eType) => eType switch
    {
        IPARAM_TYPE.eIPT_TBE_HITBALL => HitBall,
        IPARAM_TYPE.eIPT_TBE_THROWBALL => ThrowBall,
        _ => null,
    };
}
