namespace Longball.Game.Tables;

/// <summary>
/// How the computer bats with batters of one overall-rating group. The rates of high, middle and low hits are weights, the other
/// rates percentages.
/// </summary>
public struct AI_BATTER_RULE_DATA : ITableRow
{
    public byte btLevel;
    public float fHutSwingRate;
    public byte btMaxHutswingCount;
    public float fFeverHutSwingRate;
    public byte btFeverMaxHutswingCount;
    public byte btMaxFoulCount;
    public float fHiBallRate;
    public float fMidBallRate;
    public float fLowBallRate;
    public float fPerfectBallRate;
    public float fFeverHiBallRate;
    public float fFeverMidBallRate;
    public float fFeverLowBallRate;

    public void Define(Columns c)
    {
        c.Add("level", ref btLevel);
        c.Add("miss", ref fHutSwingRate);
        c.Add("max_misses", ref btMaxHutswingCount);
        c.Add("fever_miss", ref fFeverHutSwingRate);
        c.Add("fever_max_misses", ref btFeverMaxHutswingCount);
        c.Add("max_fouls", ref btMaxFoulCount);
        c.Add("high", ref fHiBallRate);
        c.Add("middle", ref fMidBallRate);
        c.Add("low", ref fLowBallRate);
        c.Add("perfect", ref fPerfectBallRate);
        c.Add("fever_high", ref fFeverHiBallRate);
        c.Add("fever_middle", ref fFeverMidBallRate);
        c.Add("fever_low", ref fFeverLowBallRate);
    }
}

/// <summary>How the computer bats, by the batter's overall-rating group.</summary>
public sealed class SI2AIBatterRuleTBL() : SlotTable<AI_BATTER_RULE_DATA>(ciMaxLevel, row => row.btLevel)
{
    public const int ciMaxLevel = 17;

    public AI_BATTER_RULE_DATA GetData(int btLevel) => Slot(btLevel);
}
