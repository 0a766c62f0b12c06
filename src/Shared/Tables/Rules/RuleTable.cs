using System.Runtime.CompilerServices;

namespace Longball.Game.Tables;

/// <summary>One line of a rule table; its position says which rule it is.</summary>
public struct RuleValue<T> : ITableRow
    where T : unmanaged, INumber<T>
{
    public T Value;

    public void Define(Columns c) => c.Add("value", ref Value);
}

/// <summary>A fixed number of tuning values, one per line, indexed by an enumeration that names them.</summary>
public abstract class RuleTable<TRule>(TRule count) : RowTable<RuleValue<float>>
    where TRule : struct, Enum
{
    protected override int RowLimit => Unsafe.BitCast<TRule, int>(count);

    protected override bool HasBinaryCount => true;

    /// <summary>Whether a binary file may hold more values than there are rules.</summary>
    protected virtual bool IgnoresSurplus => false;

    public virtual float GetData(TRule index) => At(Unsafe.BitCast<TRule, int>(index)).Value;

    protected override void ReadRows(BinaryColumnReader reader)
    {
        reader.ReadInt();
        while (!reader.AtEnd && (GetCount() < RowLimit || !IgnoresSurplus))
        {
            ReadRow(reader);
        }

        Finish();
    }

    protected override void Finish()
    {
        base.Finish();
        if (GetCount() > RowLimit)
        {
            throw new InvalidDataException($"{RowLimit} values are needed, {GetCount()} were read");
        }
    }
}

/// <summary>Various rules, such as those for pitching, hitting, the strike zone and ball physics.</summary>
public sealed class SI2RuleDefineTBL() : RuleTable<SI_RULE_DEFINE>(SI_RULE_DEFINE.eSRD_MAX);

/// <summary>Rules for batters and runners.</summary>
public sealed class SI2BatterRuleTBL() : RuleTable<BATTER_RULE>(BATTER_RULE.eBR_MAX)
{
    protected override bool IgnoresSurplus => true;
}

public sealed class SI2DefenseRuleTBL() : RuleTable<DEFENSE_RULE>(DEFENSE_RULE.eDR_MAX);

public sealed class SI2PitcherRuleTBL() : RuleTable<SIPITCHER_RULE>(SIPITCHER_RULE.eSPR_MAX);
