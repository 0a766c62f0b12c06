namespace Longball.Game.Tables;

/// <summary>The amounts that a difference in overall rating adds to the computer batter's rates.</summary>
public struct AI_BATTER_RULE_P_DATA : ITableRow
{
    public byte btSlot;
    public short sLevelDiff;
    public float fHutSwingRate;
    public float fFeverHutSwingRate;
    public float fHiBallRate;
    public float fMidBallRate;
    public float fLowBallRate;
    public float fFeverHiBallRate;
    public float fFeverMidBallRate;
    public float fFeverLowBallRate;

    public void Define(Columns c)
    {
        c.Add("slot", ref btSlot);
        c.Add("difference", ref sLevelDiff);
        c.Add("miss", ref fHutSwingRate);
        c.Add("fever_miss", ref fFeverHutSwingRate);
        c.Add("high", ref fHiBallRate);
        c.Add("middle", ref fMidBallRate);
        c.Add("low", ref fLowBallRate);
        c.Add("fever_high", ref fFeverHiBallRate);
        c.Add("fever_middle", ref fFeverMidBallRate);
        c.Add("fever_low", ref fFeverLowBallRate);
    }
}

/// <summary>Adjustments for the computer batter by his overall-rating group minus the pitcher's, -15 to 15.</summary>
public sealed class SI2AIBatterRule_P_TBL() : SlotTable<AI_BATTER_RULE_P_DATA>(ciMaxDiff, row => row.btSlot)
{
    public const int ciMaxDiff = 31;

    public AI_BATTER_RULE_P_DATA GetData(int iDiff) => Slot(iDiff + ciMaxDiff / 2);
}
