namespace Longball.Game.Match;

/// <summary>The values that decide how a batted ball is shown. Distances are metres.</summary>
public struct DerbyTuning(SI2GameRuleTBL rules)
{
    /// <summary>Outside fever, the camera follows fair balls that fly farther than this.</summary>
    public int FollowDistance { get; set; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_HOMERUN_CAMERA_FOLLOW_DISTANCE);

    public int MarkerDistance { get; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_HOMERUN_MAKER_ON);

    public int FeverTrailPower { get; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_HOMERUN_FEVER_TRAIL);

    public int ComboTrailPower { get; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_HOMERUN_COMBO_TRAIL);

    public int ComboTrailCount { get; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_HOMERUN_COMBO_HIT_COUNT);

    public int TrailDistance { get; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_HOMERUN_BALL_EFFECT_DIST);

    public int ShakeDistance { get; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_HOMERUN_CAMERA_SHAKE);

    public int DustDistance { get; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_BALL_DISTANCE_FOR_HIT_GROUND_EFFECT);

    /// <summary>Seconds that the camera takes to return to the batter.</summary>
    public float ReturnSeconds { get; } = rules.GetValue(SI2_GAME_RULE_DEFINE.E_HOMERUN_HIT_TO_BATTER_SPEED) * 0.1f;
}
