namespace Longball.Game.Match;

/// <summary>What a match player does in one state.</summary>
/// <param name="Next">Follows by itself; without it the state leaves by its own entry or update work.</param>
/// <param name="Wait">Seconds until <paramref name="Next"/>; without it, the state's time length.</param>
public sealed record PitchStage(
    Action? Enter, TMATCHPLAYER_STATE Next = TMATCHPLAYER_STATE.eTPS_NONE, Func<float>? Wait = null, Action? Update = null)
{
    /// <summary>An opening shot, which the user can skip.</summary>
    public bool IsShot { get; init; }

    /// <summary>A frame of the state, which ends when its time is over.</summary>
    public void Run(TMatch match)
    {
        Update?.Invoke();
        if (Next != TMATCHPLAYER_STATE.eTPS_NONE && !match.IsLeavingState)
        {
            match.PassedTime(Wait?.Invoke() ?? match.MD_STATE_TIME_LENGTH, Next);
        }
    }
}
