using static Longball.Game.Players.PLAYER_STATUS;

namespace Longball.Game.Sim;

// What the players are told before a pitch.
public sealed partial class TBEEngine
{
    /// <summary>The fielders wait for the pitch, which the pitcher throws.</summary>
    public void DefenderDefaultWiat()
    {
        SetFielders(ePS_DEF_WAIT);
        Pitcher.PSTATUS = ePS_PITCHER_THOW_START;
    }

    /// <summary>The catcher stands aside for a walk that is given away.</summary>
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

    /// <summary>The pitcher throws to a base in place of a pitch.</summary>
    public void PickOff(BASE_ROLE eBRole)
    {
        if (eBRole is >= BASE_ROLE.eBR_1BASE and <= BASE_ROLE.eBR_3BASE)
        {
            Pitcher.PSTATUS = ePS_PITCHER_PICK_OFF_1B + (int)eBRole;
            TPLAY_INFO.AddPickOffCount();
        }
    }

    /// <summary>This runner goes with the pitch.</summary>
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
