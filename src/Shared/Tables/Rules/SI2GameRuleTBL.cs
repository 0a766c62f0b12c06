namespace Longball.Game.Tables;

/// <summary>The whole-number rules of the game around the matches. A rule without a line reads 0.</summary>
public sealed class SI2GameRuleTBL : RowTable<RuleValue<int>>
{
    public int GetValue(SI2_GAME_RULE_DEFINE type) => At((int)type).Value;

    /// <summary>What it costs in gems to play under a new flag, by the number of changes before. The first is free.</summary>
    public int CountryChangePrice(int changes)
    {
        double least = GetValue(SI2_GAME_RULE_DEFINE.COUNTRY_CHANGE_CHARGE_MIN);
        double most = GetValue(SI2_GAME_RULE_DEFINE.COUNTRY_CHANGE_CHARGE_MAX);
        double grown = least * Math.Pow(GetValue(SI2_GAME_RULE_DEFINE.COUNTRY_CHANGE_CHARGE_RATIO), changes - 1);
        return changes == 0 ? 0 : (int)Math.Max(least, Math.Min(most, grown));
    }
}
