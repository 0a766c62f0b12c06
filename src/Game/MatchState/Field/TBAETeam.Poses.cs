namespace Longball.Game.MatchState;

// How the fielders behave before and after a pitch, and what they make of a throw.
public sealed partial class TBAETeam;
