using System.Runtime.CompilerServices;

namespace Longball.Game.Tables;

/// <summary>One line of a rule table; its position says which rule it is.</summary>
public struct RuleValue<T> : ITableRow
    where T : unmanaged, INumber<T>
{
    public T Value;

    public void Define(Columns c) => c.Add("value", ref Value);
}

/// <summary>A fixed number of tuning values, one a line, read by the enumeration that names them.</summary>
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

/// <summary>Pitching, hitting, the strike zone and ball physics.</summary>
public sealed class SI2RuleDefineTBL() : RuleTable<SI_RULE_DEFINE>(SI_RULE_DEFINE.eSRD_MAX)
{
    /// <summary>Gives the ball's bounces and rolls the table's values in place of their own. A match never does.</summary>
    public void ApplyPhysicParameter()
    {
        BBMath.cfBoundAtten1 = GetData(SI_RULE_DEFINE.eSRD_BOUND_ATTEN1);
        BBMath.cfBoundAtten2 = GetData(SI_RULE_DEFINE.eSRD_BOUND_ATTEN2);
        BBMath.cfBoundAtten3 = GetData(SI_RULE_DEFINE.eSRD_BOUND_ATTEN3);
        BBMath.cfBoundAtten4 = GetData(SI_RULE_DEFINE.eSRD_BOUND_ATTEN4);
        BBMath.cfBoundNormal = GetData(SI_RULE_DEFINE.eSRD_BOUND_NORMAL);
        BBMath.cfBoundMound = GetData(SI_RULE_DEFINE.eSRD_BOUND_MOUND);
        BBMath.cfBoundWire = GetData(SI_RULE_DEFINE.eSRD_BOUND_WIRE);
        BBMath.cfBoundStand = GetData(SI_RULE_DEFINE.eSRD_BOUND_STAND);
        BBMath.cfBoundFence = GetData(SI_RULE_DEFINE.eSRD_BOUND_FENCE);
        BBMath.cfBoundWeb = GetData(SI_RULE_DEFINE.eSRD_BOUND_WEB);
        BBMath.cfRollingNormal = GetData(SI_RULE_DEFINE.eSRD_ROLLING_NORMAL);
        BBMath.cfRollingFense = GetData(SI_RULE_DEFINE.eSRD_ROLLING_FENCE);
    }
}

/// <summary>Batters and runners.</summary>
public sealed class SI2BatterRuleTBL() : RuleTable<BATTER_RULE>(BATTER_RULE.eBR_MAX)
{
    protected override bool IgnoresSurplus => true;
}

/// <summary>Fielders.</summary>
public sealed class SI2DefenseRuleTBL() : RuleTable<DEFENSE_RULE>(DEFENSE_RULE.eDR_MAX);

/// <summary>Pitchers.</summary>
public sealed class SI2PitcherRuleTBL() : RuleTable<SIPITCHER_RULE>(SIPITCHER_RULE.eSPR_MAX);
