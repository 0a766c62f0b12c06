/*
 * Turns each rule sheet into table rows whose order is that of the rule's enum. Generate names a
 * sheet and an enum for every table; Values puts each number at the index of its enum member, so
 * the lines of a sheet may stand in whatever order.
 */
using System.Runtime.CompilerServices;

namespace Longball.Content;

/// <summary>Fills the rule tables from the sheets of <c>Design/Rules</c>. A rule that is not listed is 0.</summary>
public sealed class RuleGenerator : TableGenerator
{
    public override void Generate(TableSet tables)
    {
        tables.Add<SI2RuleDefineTBL>(Values<SI_RULE_DEFINE, float>("Play", SI_RULE_DEFINE.eSRD_MAX));
        tables.Add<SI2BatterRuleTBL>(Values<BATTER_RULE, float>("Batter", BATTER_RULE.eBR_MAX));
        tables.Add<SI2DefenseRuleTBL>(Values<DEFENSE_RULE, float>("Defence", DEFENSE_RULE.eDR_MAX));
        tables.Add<SI2PitcherRuleTBL>(Values<SIPITCHER_RULE, float>("Pitcher", SIPITCHER_RULE.eSPR_MAX));
        // The version goes in ahead of the presentation rules, so each of those stands one row
        // later than its enum number.
        tables.Add<SI2AdjustRuleTBL>(new RuleValue<float> { Value = SI2AdjustRuleTBL.Version });
        tables.Add<SI2AdjustRuleTBL>(Values<ADJUST_RULE, float>("Presentation", ADJUST_RULE.eAR_MAX));
        tables.Add<SI2GameRuleTBL>(Values<SI2_GAME_RULE_DEFINE, int>("Game", SI2_GAME_RULE_DEFINE.E_MAX));
    }

    private static IEnumerable<ITableRow> Values<TRule, TValue>(string sheet, TRule count)
        where TRule : struct, Enum
        where TValue : unmanaged, INumber<TValue>
    {
        // Null marks a rule without a line so far. That tells it from a rule listed as 0 and lets
        // the loop notice a second line for the same rule.
        var values = new TValue?[Unsafe.BitCast<TRule, int>(count)];
        foreach (var line in Sheet.Load("Design/Rules/" + sheet))
        {
            int index = Unsafe.BitCast<TRule, int>(line.Choice<TRule>("rule"));
            // The member that gives the count has an index equal to the length, so it is refused
            // as well.
            if (index < 0 || index >= values.Length || values[index] != null)
            {
                throw line.Fail($"{line["rule"]} is no rule, or is listed twice");
            }

            if (line["value"].Length == 0)
            {
                throw line.Fail($"column value: {line["rule"]} needs one");
            }

            values[index] = line.Number<TValue>("value");
        }

        return values.Select(value => (ITableRow)new RuleValue<TValue> { Value = value ?? TValue.Zero });
    }
}
