namespace Longball.Game.Players;

// Which throws he can make without a relay, and how he catches on the run.
public sealed partial class TBAEPlayer;
