namespace Longball.Game.MatchState;

// Batter and runners of a computed turn.
public sealed partial class TBAERunnerManager
{
    /// <summary>Makes batter and runners start their planned actions.</summary>
    public void BuildMessage(int tLine)
    {
        foreach (TBAEPlayer? runner in RUNNER_LIST)
        {
            runner?.TBE_PLAYER?.BuildMessage(tLine);
        }
    }

    /// <summary>Passes a message to its player, even if he is out, as he is still on the field.</summary>
    public void ProcessMessage(TBEMessage tMsg)
    {
        foreach (TBAEPlayer? runner in RUNNER_LIST)
        {
            if (runner?.TBE_PLAYER is { } actions && actions.ROLE_INDEX == tMsg.RoleIndex)
            {
                actions.ProcessMessage(tMsg);
                return;
            }
        }
    }

    public void UpdateAllUserPosition(int timeLine)
    {
        foreach (TBAEPlayer? runner in RUNNER_LIST)
        {
            runner?.TBE_PLAYER?.UpdatePosition(timeLine);
        }
    }
}
