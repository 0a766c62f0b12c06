namespace Longball.Game.MatchState;

/// <summary>
/// The batter and the runners of the batting side: who started the play on which base, who holds a base now, and whose part in
/// the play is over. The team owns the players.
/// </summary>
public sealed partial class TBAERunnerManager(TBAETeam team)
{
    private readonly TBAEPlayer?[] m_CalcList = new TBAEPlayer?[(int)RUNNER_TYPE.eRT_MAX];
    private readonly TBAEPlayer?[] m_BaseRunnerList = new TBAEPlayer?[(int)RUNNER_TYPE.eRT_MAX];
    private readonly List<TBAEPlayer> m_DeadPlayerList = [];
    private DBPLAY_TYPE m_eDPLAY_Type;

    /// <summary>Batter and runners, by where they were when the ball was pitched.</summary>
    public TBAEPlayer?[] RUNNER_LIST { get; } = new TBAEPlayer?[(int)RUNNER_TYPE.eRT_MAX];

    /// <summary>Whether a runner steals on the current pitch.</summary>
    public bool IS_ACTIVE_STEALBASE { get; set; }

    public bool DOUBLE_PLAY => m_eDPLAY_Type == DBPLAY_TYPE.eDPT_DOUBLE_PLAY;

    public void AddRunner(RUNNER_TYPE eRType, TBAEPlayer player)
    {
        RUNNER_LIST[(int)eRType] = player;
        team.BindActionPlayer(player);
        if (eRType != RUNNER_TYPE.eRT_BATTER)
        {
            ForceRegistBaseRunner(player, eRType);
            player.RUN_STATE = StandingState(eRType);
        }
    }

    public void ClearRunner(RUNNER_TYPE eRType)
    {
        m_BaseRunnerList[(int)eRType] = null;
        RUNNER_LIST[(int)eRType] = null;
    }

    /// <summary>Removes a player who leaves the match.</summary>
    public void Forget(TBAEPlayer player)
    {
        if (GetPlayerRunerType(player) is var slot and not RUNNER_TYPE.eRT_NONE)
        {
            ClearRunner(slot);
        }

        m_DeadPlayerList.Remove(player);
    }

    public void ForceRemoveRunner(RUNNER_TYPE eRType)
    {
        GetRunner(eRType)?.ClearPrevData();
        ClearRunner(eRType);
    }

    public void ClearRunnerList()
    {
        ForceRemoveRunner(RUNNER_TYPE.eRT_BATTER);
        ClearRunnerListExceptBatter();
        ClearDeadPlayer();
    }

    /// <summary>Empties the bases.</summary>
    public void ClearRunnerListExceptBatter()
    {
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            ForceRemoveRunner(type);
        }
    }

    /// <summary>Takes off the field all players whose part in the play is over.</summary>
    public void ClearDeadPlayer()
    {
        m_DeadPlayerList.ForEach(player => player.ClearPrevData());
        m_DeadPlayerList.Clear();
    }

    /// <summary>Clears the state of the last play.</summary>
    public void ClearPrevData()
    {
        IS_ACTIVE_STEALBASE = false;
        HasForceOut = false;
        ClearDoublePlayStatus();
        ForAll(player => player.ClearPrevActionData());
        ClearAllBaseRunner();
    }

    public void ClearActionStatus() => ForAll(player => player.ClearAllStatus());

    public void ClearDoublePlayStatus() => m_eDPLAY_Type = DBPLAY_TYPE.eDPT_NONE;

    /// <summary>Gives a runner the base; false if another one holds it.</summary>
    public bool RegistBaseRunner(TBAEPlayer player, RUNNER_TYPE eRType) => (m_BaseRunnerList[(int)eRType] ??= player) == player;

    public void ForceRegistBaseRunner(TBAEPlayer player, RUNNER_TYPE eRType) => m_BaseRunnerList[(int)eRType] = player;

    public void ClearBaseRunner(RUNNER_TYPE eRType) => m_BaseRunnerList[(int)eRType] = null;

    public void ClearBaseRunner(TBAEPlayer player)
    {
        if (Array.IndexOf(m_BaseRunnerList, player) is >= 0 and var held)
        {
            m_BaseRunnerList[held] = null;
        }
    }

    public void ClearAllBaseRunner() => Array.Clear(m_BaseRunnerList);

    /// <summary>Makes every runner the holder of the base on which he starts the play.</summary>
    public void UpdateRegistBaseRunner()
    {
        ClearDoublePlayStatus();
        RUNNER_LIST.CopyTo(m_BaseRunnerList, 0);
        ClearBaseRunner(RUNNER_TYPE.eRT_BATTER);
    }

    /// <summary>Puts the batter and the runners of a copied match on the field.</summary>
    public void RebuildBatterAndRunner(TBAETeam fieldingTeam, bool bCreateBatter)
    {
        for (var type = bCreateBatter ? RUNNER_TYPE.eRT_BATTER : RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (GetRunner(type) is not { } player)
            {
                continue;
            }

            player.PLAYER_ROLE = SIPLAYER_ROLE.eSR_BATTER + (int)type;
            player.CreateObject(fieldingTeam.PITCHER_HAND);
            if (type == RUNNER_TYPE.eRT_BATTER)
            {
                player.DerbyBatterResetPosition();
            }
            else
            {
                TBAETeam.RePositionRunner(player);
            }
        }
    }

    /// <summary>Puts every runner on his base before a pitch, and makes him lead off.</summary>
    public void RunnerPrepare()
    {
        IS_ACTIVE_STEALBASE = false;
        ResetOriginalRunnerState();
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (GetRunner(type) is not { } runner)
            {
                continue;
            }

            runner.ClearPrevActionData();
            runner.SetAction(PROCESS_ROLE.ePR_NONE, PLAYER_STATUS.ePS_RUNNER_BASE_WAIT);
            TBAETeam.RePositionRunner(runner);
            runner.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_GUARD_ARM, false);
            runner.POBJECT?.ActiveEquip(ATTACH_EQUIP.eAE_GUARD_FOOT, false);
            runner.LastSampleAnimation(PLAYER_MOTION_TYPE.ePMT_R_WAIT);
            runner.PlayAnimation(PLAYER_MOTION_TYPE.ePMT_R_LEAD);
        }
    }

    public void ResetOriginalRunnerState()
    {
        for (var type = RUNNER_TYPE.eRT_1ST_BASE; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (GetRunner(type) is { } runner)
            {
                runner.RUN_STATE = StandingState(type);
                runner.SetAction(runner.PR_ROLE, PLAYER_STATUS.ePS_RUNNER_BASE_WAIT);
            }
        }
    }

    /// <summary>Called once a frame: updates batter and runners, including those who are out or home.</summary>
    public void UpdateAttackAction()
    {
        foreach (var player in RUNNER_LIST)
        {
            player?.FixedUpdatePlayer();
        }

        foreach (var player in m_DeadPlayerList)
        {
            player.FixedUpdatePlayer();
        }
    }

    public void UpdateLOD() => ForAll(static runner => runner.UpdateLOD());

    private static RUNNER_STATE StandingState(RUNNER_TYPE type) => RunnerWays.StandingOn(BaseOf(type));

    private static BASE_ROLE BaseOf(RUNNER_TYPE type) => (BASE_ROLE)(type - 1);

    private void ForAll(Action<TBAEPlayer> act)
    {
        foreach (var player in RUNNER_LIST)
        {
            if (player is not null)
            {
                act(player);
            }
        }
    }
}
