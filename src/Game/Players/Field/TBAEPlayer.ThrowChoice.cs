namespace Longball.Game.Players;

// To whom he throws, and who covers a base in place of another.
public sealed partial class TBAEPlayer;
