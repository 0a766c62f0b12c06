namespace Longball.Game.Players;

// The motions of his throws and receptions, and the time they take.
public sealed partial class TBAEPlayer;
