namespace Longball.Game.MatchState;

public class TBAETeam
{
    public bool IS_ATTACK_TEAM { get; set; }
    public TBAEPlayer? CURR_DERBY_BATTER { get; }
    public TBAEPlayer CURR_PITCHER { get; } = null!;
    public TBAEPlayer GetDefenceLineup(DEFENSE_ROLE eRole) => null!;
}
