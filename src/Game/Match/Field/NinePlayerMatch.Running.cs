namespace Longball.Game.Match;

// What the match asks of batter and runners.
public sealed partial class NinePlayerMatch;
