namespace Longball.Game.MatchState;

// Whether a throw to a base still comes in time.
public sealed partial class TBAETeam;
