namespace Longball.Game.Players;

// How long his ways on the bases take him, and whether he tries for the next base.
public sealed partial class TBAEPlayer;
