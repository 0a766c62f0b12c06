namespace Longball.Game.MatchState;

// Who is where as lists of table card ids, in which 0 is nobody. By them another field of the same match is checked and put right.
public sealed partial class TBAERunnerManager
{
    /// <summary>The batter and the runners by their places.</summary>
    public uint[] MakeRunner() => Array.ConvertAll(RUNNER_LIST, static player => player?.PLAYER_CARD.TBL_CARD_ID ?? 0);

    public bool CompareRunner(uint[] runners) => MakeRunner().SequenceEqual(runners);

    /// <summary>Those whose part in the play is over.</summary>
    public uint[] MakeDeadPlayer() => [.. m_DeadPlayerList.Select(static player => player.PLAYER_CARD.TBL_CARD_ID)];

    public bool CompareDeadPlayer(uint[] dead) => dead.Except(MakeDeadPlayer()).All(static card => card == 0);

    /// <summary>Moves everybody to the place that the lists give him.</summary>
    public void AdjustRunner(uint[] dead, uint[] runners)
    {
        foreach (TBAEPlayer player in dead.Select(FindBasePlayerByTBL).OfType<TBAEPlayer>())
        {
            player.PLAYER_ROLE = SIPLAYER_ROLE.eSR_OUTER;
            m_DeadPlayerList.Add(player);
        }

        TBAEPlayer?[] placed = Array.ConvertAll(runners, FindBasePlayerByTBL);
        placed.CopyTo(RUNNER_LIST, 0);
        for (var type = RUNNER_TYPE.eRT_BATTER; type < RUNNER_TYPE.eRT_MAX; type++)
        {
            if (GetRunner(type) is { } player)
            {
                player.PLAYER_ROLE = SIPLAYER_ROLE.eSR_BATTER + (int)type;
                player.UpdateRoleIndex();
                player.RUN_STATE = type == RUNNER_TYPE.eRT_BATTER ? RUNNER_STATE.eRRE_BATTER : StandingState(type);
            }
        }
    }
}
