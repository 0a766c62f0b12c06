namespace Longball.Game.MatchState;

// What the runners make of a batted ball, and the calls at the bases.
public sealed partial class TBAERunnerManager;
