namespace Longball.Game.MatchState;

// The task of every fielder, by who goes for the ball and who is on base.
public sealed partial class TBAETeam;
