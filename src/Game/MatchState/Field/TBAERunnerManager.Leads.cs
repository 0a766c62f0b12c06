namespace Longball.Game.MatchState;

// Leads and steals, and how the batting side behaves between two plays.
public sealed partial class TBAERunnerManager;
