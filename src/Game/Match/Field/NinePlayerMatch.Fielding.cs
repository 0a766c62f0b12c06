namespace Longball.Game.Match;

// What the match asks of the fielding side.
public sealed partial class NinePlayerMatch;
