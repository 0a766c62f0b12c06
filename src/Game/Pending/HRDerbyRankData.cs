namespace Longball.Game.Match;

public sealed class HRDerbyRankData;
