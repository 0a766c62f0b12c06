namespace Longball.Game.Match;

/// <summary>The actions of a game mode in one state of a match.</summary>
/// <param name="Next">
/// The state that follows when the time is over. Without one, the state lasts until something else changes it.
/// </param>
/// <param name="Wait">Seconds until <paramref name="Next"/>; by default, the state's time length.</param>
public sealed record PitchStage(
    Action? Enter, TMATCHPLAYER_STATE Next = TMATCHPLAYER_STATE.eTPS_NONE, Func<float>? Wait = null, Action? Update = null)
{
    /// <summary>Whether the user can skip this state, such as an opening shot.</summary>
    public bool IsShot { get; init; }

    /// <summary>Runs one frame of the state, and leaves it when its time is over.</summary>
    public void Run(TMatch match)
    {
        Update?.Invoke();
        if (Next != TMATCHPLAYER_STATE.eTPS_NONE && !match.IsLeavingState)
        {
            match.PassedTime(Wait?.Invoke() ?? match.MD_STATE_TIME_LENGTH, Next);
        }
    }
}
