namespace Longball.Game.MatchState;

public class TBAEPlayInfo
{
    public MATCH_INFO MATCH_INFO { get; } = null!;
    public TBAETeam ATTACK_TEAM { get; } = null!;
    public TBAETeam DEFENSE_TEAM { get; } = null!;
    public TBAETeam MY_TEAM { get; } = null!;
    public float SWING_TIMING_VALUE { get; set; }
    public BATTER_SWING_TYPE BSWING_TYPE { get; set; }
    public BATTER_SWING_MODE BSWING_MODE { get; set; }
    public BATTER_SWING_JUDGMENT BSWING_JUDGE { get; set; }
    public BATTER_HIT_DEFINE BHIT_DEFINE { get; set; }
    public BATTER_HIT_DEFINE PREV_BHIT_DEFINE { get; set; }
    public void ApplyBooster() { }
}
