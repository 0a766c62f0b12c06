namespace Longball.Game.MatchState;

// Compares and aligns the runners of two copies of a match, by the table ids of their cards. 0 stands for an empty slot.
public sealed partial class TBAERunnerManager
{
    /// <summary>The ids of the batter and the runners, by slot.</summary>
    public uint[] MakeRunner() => Array.ConvertAll(RUNNER_LIST, static player => player?.PLAYER_CARD.TBL_CARD_ID ?? 0);

    public bool CompareRunner(ReadOnlySpan<uint> cards) => cards.SequenceEqual(MakeRunner());

    /// <summary>The ids of the players whose part in the play is over.</summary>
    public uint[] MakeDeadPlayer() => [.. m_DeadPlayerList.Select(static player => player.PLAYER_CARD.TBL_CARD_ID)];

    public bool CompareDeadPlayer(uint[] cards) => cards.Except(MakeDeadPlayer()).All(static card => card == 0);

    /// <summary>Gives runners the same bases as in another copy of the match. Removes runners out or home in that copy.</summary>
    public void AdjustRunner(ReadOnlySpan<uint> dead, ReadOnlySpan<uint> places)
    {
        foreach (uint card in dead)
        {
            if (FindBasePlayerByTBL(card) is { } player)
            {
                player.PLAYER_ROLE = SIPLAYER_ROLE.eSR_OUTER;
                m_DeadPlayerList.Add(player);
            }
        }

        Array.Clear(m_CalcList);
        for (int place = 0; place < m_CalcList.Length; place++)
        {
            if (FindBasePlayerByTBL(places[place]) is { } player)
            {
                m_CalcList[place] = player;
                player.PLAYER_ROLE = SIPLAYER_ROLE.eSR_BATTER + place;
                player.RUN_STATE = place == 0 ? RUNNER_STATE.eRRE_BATTER : StandingState((RUNNER_TYPE)place);
            }
        }

        m_CalcList.CopyTo(RUNNER_LIST, 0);
    }
}
