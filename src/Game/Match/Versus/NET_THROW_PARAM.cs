namespace Longball.Game.Match;

/// <summary>The user's next pitch: where it is to cross the plate, its type and ball-data row, and the release.</summary>
public readonly record struct NET_THROW_PARAM(
    Vector2 Aim, PLAYER_PITCH BallType, int BallTypeID, PITCHER_RELEASE Release = PITCHER_RELEASE.ePR_PERFECT);
