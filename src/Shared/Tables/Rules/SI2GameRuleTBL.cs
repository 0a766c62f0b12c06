namespace Longball.Game.Tables;

/// <summary>Rules with whole-number values, such as prices, limits and waiting times. A rule without a table row is 0.</summary>
public sealed class SI2GameRuleTBL : RowTable<RuleValue<int>>
{
    public int GetValue(SI2_GAME_RULE_DEFINE type) => At((int)type).Value;

    /// <summary>Price in gems of changing the team's flag, by the number of earlier changes. The first change is free.</summary>
    public int CountryChangePrice(int changes)
    {
        double least = GetValue(SI2_GAME_RULE_DEFINE.COUNTRY_CHANGE_CHARGE_MIN);
        double most = GetValue(SI2_GAME_RULE_DEFINE.COUNTRY_CHANGE_CHARGE_MAX);
        double grown = least * Math.Pow(GetValue(SI2_GAME_RULE_DEFINE.COUNTRY_CHANGE_CHARGE_RATIO), changes - 1);
        return changes == 0 ? 0 : (int)Math.Max(least, Math.Min(most, grown));
    }
}
