namespace Longball.Game.Tables;

/// <summary>The whole-number rules of the game around the matches. A rule without a line reads 0.</summary>
public sealed class SI2GameRuleTBL : RowTable<RuleValue<int>>
{
    public int GetValue(SI2_GAME_RULE_DEFINE type) => At((int)type).Value;
}
