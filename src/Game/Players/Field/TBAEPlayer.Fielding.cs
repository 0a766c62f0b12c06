namespace Longball.Game.Players;

// Whether, where and how he can get to a batted ball.
public sealed partial class TBAEPlayer;
