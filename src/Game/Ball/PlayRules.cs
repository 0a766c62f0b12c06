namespace Longball.Game.Ball;

/// <summary>Reads values from the loaded rule tables. Each table has its own enum of rows.</summary>
public static class PlayRules
{
    public static float Of(SI_RULE_DEFINE row) => KOV.TBL.Get<SI2RuleDefineTBL>().GetData(row);

    /// <summary>The value for a release grade; 0 if ungraded. The given row is for PERFECT; the other grades follow.</summary>
    public static float Of(SI_RULE_DEFINE perfect, PITCHER_RELEASE release) =>
        RowOffset(release) is { } offset ? Of(perfect + offset) : 0;

    public static float Of(BATTER_RULE row) => KOV.TBL.Get<SI2BatterRuleTBL>().GetData(row);

    public static float Of(SIPITCHER_RULE row) => KOV.TBL.Get<SI2PitcherRuleTBL>().GetData(row);

    public static float Of(DEFENSE_RULE row) => KOV.TBL.Get<SI2DefenseRuleTBL>().GetData(row);

    public static float Of(ADJUST_RULE row) => KOV.TBL.Get<SI2AdjustRuleTBL>().GetData(row);

    /// <summary>A fixed point of the park, in metres from home plate.</summary>
    public static Vector3 Of(OBJECT_POSITION point) => KOV.TBL.Get<SI2OBJPositionTBL>().GetData(point);

    /// <summary>The position of a base; home plate for any other value.</summary>
    public static Vector3 Of(BASE_ROLE ofBase) => ofBase switch
    {
        BASE_ROLE.eBR_1BASE => Of(OBJECT_POSITION.eOP_BASE_1B),
        BASE_ROLE.eBR_2BASE => Of(OBJECT_POSITION.eOP_BASE_2B),
        BASE_ROLE.eBR_3BASE => Of(OBJECT_POSITION.eOP_BASE_3B),
        _ => Of(OBJECT_POSITION.eOP_HOME_BASE),
    };

    /// <summary>The index of a release grade in the order PERFECT, GOOD, NICE, BAD; null for a pitch without a grade.</summary>
    public static int? RowOffset(PITCHER_RELEASE release) =>
        release is >= PITCHER_RELEASE.ePR_BAD and <= PITCHER_RELEASE.ePR_PERFECT ? PITCHER_RELEASE.ePR_PERFECT - release : null;
}
