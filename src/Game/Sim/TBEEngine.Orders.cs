using static Longball.Game.Players.PLAYER_STATUS;

namespace Longball.Game.Sim;

// Orders to the players before a pitch.
public sealed partial class TBEEngine
{
    /// <summary>Orders the fielders to wait and the pitcher to pitch.</summary>
    public void DefenderDefaultWiat()
    {
        SetFielders(ePS_DEF_WAIT);
        Pitcher.PSTATUS = ePS_PITCHER_THOW_START;
    }

    /// <summary>Has the catcher step aside for an intentional walk.</summary>
    public void Defender4BallThrowWiat()
    {
        SetFielders(ePS_DEF_WAIT);
        Defenders.CURR_CATHER.PSTATUS = ePS_CATCHER_ITN_4BALL;
    }

    public void RunnerDefaultWait()
    {
        Batter?.RUN_STATE = RUNNER_STATE.eRRE_BATTER;
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            Runners.GetRunner(type)?.PSTATUS = ePS_RUNNER_BASE_WAIT;
        }
    }

    /// <summary>Has the pitcher throw to a base instead of pitching.</summary>
    public void PickOff(BASE_ROLE eBRole)
    {
        if (eBRole is >= BASE_ROLE.eBR_1BASE and <= BASE_ROLE.eBR_3BASE)
        {
            Pitcher.PSTATUS = ePS_PITCHER_PICK_OFF_1B + (int)eBRole;
            TPLAY_INFO.AddPickOffCount();
        }
    }

    /// <summary>Has this runner steal on the pitch.</summary>
    public void ActiveStealBase(SIPLAYER_ROLE siRole)
    {
        if (Runners.GetRunner(siRole) is { } runner)
        {
            runner.PSTATUS = ePS_RUNNER_STEAL_BASE;
            runner.NCommand = NOTIFY_COMMAND.eNC_ACTIVE_STEALBASE;
        }
    }

    public void BatterBuntStart() => Batter?.PSTATUS = ePS_BUNT_START;

    private void SetFielders(PLAYER_STATUS status)
    {
        for (var role = DEFENSE_ROLE.eDR_CATCHER; role <= DEFENSE_ROLE.eDR_RFMAN; role++)
        {
            Defenders.GetDefenceLineup(role).PSTATUS = status;
        }
    }
}
