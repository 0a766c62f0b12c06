namespace Longball.Game.MatchState;

// The search for the fielder who gets to a batted ball first.
public sealed partial class TBAETeam;
