using static Longball.Game.Players.PLAYER_MOTION_TYPE;

namespace Longball.Game.Sim;

/// <summary>Shows a computed turn on the figures of a match: passes each message to its player.</summary>
public sealed class TBEPlayer : ShownPlay<TBE_BOPlayer>
{
    private TBAEPlayInfo m_PlayInfo = null!;

    /// <summary>Whether somebody is on a jog or walk that the engine did not compute, or is about to start one.</summary>
    public bool IsJogging => Players.Any(static player => player.IsJogging);

    /// <summary>Binds the playback to the figures of a match.</summary>
    public void InitializePlayerData(TBAEPlayInfo tPlayInfo)
    {
        Initialize();
        m_PlayInfo = tPlayInfo;
        tPlayInfo.DEFENSE_TEAM.DefensePrepare(tPlayInfo.ATTACK_TEAM, bMyTeamAttack: false);
        tPlayInfo.ATTACK_TEAM.ATTACK_RUNNER.RunnerPrepare();
        tPlayInfo.ATTACK_TEAM.ATTACK_RUNNER.RunnerLeadResetPosition();
        RegistPlayers(tPlayInfo);
        ForAll(player => player.Join(this, tPlayInfo));
    }

    /// <summary>Unbinds the playback from all figures.</summary>
    public void Initialize()
    {
        ActionTime = 0;
        IsActive = false;
        ClearPlayer();
    }

    public void PauseAllPlayer(bool paused) => ForAll(player => player.PLAYER.POBJECT?.ANIMATOR?.Speed = paused ? 0 : 1);

    /// <summary>The runner who is on his way to this base or back to it; null if there is none.</summary>
    public TBE_BOPlayer? GetExistRunner(BASE_ROLE eBRole) => Players.FirstOrDefault(
        player => !player.IsFielder && player.PLAYER.RUN_STATE.IsRunning() && player.PLAYER.RUN_STATE.Goal() == eBRole);

    /// <summary>Has the seven fielders behind the pitcher get ready for the pitch.</summary>
    public void DefenseStart() => ForFielders(infield: ePMT_DI_DEFENSE_READY, outfield: ePMT_DO_DEFENSE_READY);

    /// <summary>Has the seven fielders behind the pitcher stand up again.</summary>
    public void DefenseEnd() => ForFielders(ePMT_DI_DEFENSE_END, ePMT_DI_DEFENSE_END);

    /// <summary>Has the other fielders wait while one is replaced.</summary>
    public void DefenseChangeOtherPlayer(SIPLAYER_ROLE ePRole) => ForAll(player =>
    {
        if (player.IsFielder && player.PLAYER.PLAYER_ROLE != ePRole)
        {
            player.PLAYER.PlayAnimationForce(
                player.PLAYER.PLAYER_ROLE == SIPLAYER_ROLE.eSR_CATCHER ? ePMT_DC_WAIT_00 : ePMT_DC_WAIT_01);
        }
    });

    /// <summary>Has the batter step out, and puts the runners on their bases.</summary>
    public void AttackWait()
    {
        GetPlayer(SIPLAYER_ROLE.eSR_BATTER)?.PLAYER.PlayAnimationForce(ePMT_B_STEPBACK);
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (GetPlayer(SIPLAYER_ROLE.eSR_BATTER + (int)type) is { } runner)
            {
                runner.PLAYER.SetPosition(PlayRules.Of((BASE_ROLE)(type - 1)));
                runner.PLAYER.PlayAnimationForce(ePMT_R_WAIT);
            }
        }
    }

    /// <summary>Whether an outfielder has to pick up the ball.</summary>
    public bool CheckGoodHit()
    {
        TBAETeam fielding = m_PlayInfo.DEFENSE_TEAM;
        return fielding.DR_RESULT != DTEAM_RESULT.eDR_FOUL_BALL && fielding.CatchPlayer is not { IS_INFIELDER: true }
            && fielding.AICOMMAND > AI_COMMAND.eAC_FLY_CATCH_RUN;
    }

    public void ShowMessage(TBEMessage tMsg)
    {
        switch (tMsg.eTMsg)
        {
            case TBE_MSG.eTMSG_HITBALL_CREATE:
                KOV.BALL_MANAGER.Rehit(tMsg.D.ballData, BALL_UPDATE_TYPE.e_BUT_TBEPLAYER);
                ForeseePlay();
                KOV.TPLAY_MANAGER?.OnPlayEvent(PLAY_EVENT.ePE_TBO_HITBALL_CREATE, tMsg);
                break;
            case >= TBE_MSG.eTMSG_HITBALL_HOMERUN_IMPACT and <= TBE_MSG.eTMSG_FOUL_BALL:
                break;
            case TBE_MSG.eTMSG_DTEAM_CATCH_INFO:
                m_PlayInfo.DEFENSE_TEAM.CalcResult =
                    m_PlayInfo.DEFENSE_TEAM.CalcResult with { v3ResultPos = tMsg.D.targetData.v3Target };
                break;
            case TBE_MSG.eTMSG_NOTIFY_HOMERUN:
                KOV.TPLAY_MANAGER?.OnPlayEvent(PLAY_EVENT.ePE_TBO_HOMERUN, null);
                break;
            case TBE_MSG.eTMSG_NOTIFY_2BASERUN:
                KOV.TPLAY_MANAGER?.OnPlayEvent(PLAY_EVENT.ePE_TBO_2BASE_RUN, null);
                break;
            case var kind when tMsg.RoleIndex is < 0 or > (int)SIPLAYER_ROLE.eSR_3ST_RUNNER:
                Log.Error($"TBEPlayer Index오류 메세지 = {kind}인덱스 = {tMsg.RoleIndex}");
                break;
            case var kind when GetPlayer((SIPLAYER_ROLE)tMsg.RoleIndex) is null:
                Log.Error($"TBEPlayer SHowMessage Player == null, Role = {(SIPLAYER_ROLE)tMsg.RoleIndex}, Msg = {kind}");
                break;
            default:
                GetPlayer((SIPLAYER_ROLE)tMsg.RoleIndex)!.ShowMessage(tMsg);
                break;
        }
    }

    /// <summary>Call this once a frame when no turn is shown. Moves only players for whom <c>IsJogging</c> is true.</summary>
    public void PlayerSceneUpdate()
    {
        ActionTime += KOV.UPDATE_TIME;
        ForAll(player =>
        {
            player.PlayerSceneUpdate(ActionTime);
            player.PLAYER.UpdateLOD();
        });
        P12_GLOBAL.UMPIRE?.Update();
    }

    /// <summary>Stops everybody where he is.</summary>
    public void ClearPlayerMsg() => ForAll(static player => player.ClearMsg());

    public void ForRunners(Action<TBE_BOPlayer> act) => ForAll(player =>
    {
        if (!player.IsFielder)
        {
            act(player);
        }
    });

    /// <summary>
    /// Tells the fielding team, as the ball leaves the bat, who will catch it, how, and what the umpire will call.
    /// </summary>
    private void ForeseePlay()
    {
        IReadOnlyCollection<TBEMessage> coming = KOV.TBE_RECORDER.RECORDER.PlayMessages;
        TBAETeam fielding = m_PlayInfo.DEFENSE_TEAM;
        int catcher = coming.FirstOrDefault(static message => message.TASK == PROCESS_ROLE.ePR_CATCH_PLAYER)?.RoleIndex
            ?? TBEMessage.Nobody;
        TBEMessage? run = coming.FirstOrDefault(
            message => message.RoleIndex == catcher && message.eDType == TBE_DATA_TYPE.eTDT_MOTION_MOVE_SIM);
        fielding.CalcResult = fielding.CalcResult with
        {
            tPlayer = GetPlayer((SIPLAYER_ROLE)catcher)?.PLAYER,
            eAICommand = run?.D.motionMoveSimData.eAICommand ?? AI_COMMAND.eAC_NONE,
        };
        fielding.DR_RESULT = coming.Select(static message => message.eTMsg switch
        {
            TBE_MSG.eTMSG_NOTIFY_HOMERUN => DTEAM_RESULT.eDR_HOME_RUN,
            TBE_MSG.eTMSG_NOTIFY_2BASERUN => DTEAM_RESULT.eDR_2BASE,
            TBE_MSG.eTMSG_NOTIFY_FOUL_BALL => DTEAM_RESULT.eDR_FOUL_BALL,
            _ => DTEAM_RESULT.eDR_NORMAL,
        }).FirstOrDefault(static result => result != DTEAM_RESULT.eDR_NORMAL);
    }

    private void ForFielders(PLAYER_MOTION_TYPE infield, PLAYER_MOTION_TYPE outfield) => ForAll(player =>
    {
        if (player.IsFielder && player.PLAYER.PLAYER_ROLE > SIPLAYER_ROLE.eSR_PITCHER)
        {
            player.PLAYER.PlayAnimation(player.PLAYER.IS_INFIELDER ? infield : outfield);
        }
    });
}
