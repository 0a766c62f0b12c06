using Money = Longball.Game.Tables.E_ITEM_ID_TYPE;

namespace Longball.Game.Screens.Team;

/// <summary>The price of a random talent for a slot.</summary>
public sealed record TalentPrice(Money Currency, int Amount, bool IsChange)
{
    public Sprite? Icon => GameUtil.GetMoneySprite(Currency, Amount);

    public bool IsAffordable => GameUtil.CheckMoney(Currency, Amount);

    /// <summary>The offer in words.</summary>
    public string Description => (Currency, IsChange) switch
    {
        (Money.E_ITEM_ID_GOLD, false) => Texts.TalentForGold.Format(Amount.Grouped()),
        (Money.E_ITEM_ID_GOLD, true) => Texts.ChangeForGold.Format(Amount.Grouped()),
        (Money.E_ITEM_ID_RUBY, false) => Texts.TalentForRubies.Format(Amount.Grouped()),
        (Money.E_ITEM_ID_RUBY, true) => Texts.ChangeForRubies.Format(Amount.Grouped()),
        (_, false) => Texts.TalentFor.Format(Amount.Grouped()),
        (_, true) => Texts.ChangeFor.Format(Amount.Grouped()),
    };

    /// <summary>Why the account cannot pay.</summary>
    public string Refusal
    {
        get
        {
            long missing = Amount - GameUtil.GetMoney(Currency);
            return Currency switch
            {
                Money.E_ITEM_ID_GEM => Texts.GemsMissing.Format(missing.Grouped()),
                Money.E_ITEM_ID_GOLD when IsChange => Texts.ChangeNeedsGold,
                Money.E_ITEM_ID_GOLD => Texts.MoneyMissing.Format(missing.Grouped(), Texts.Gold),
                Money.E_ITEM_ID_RUBY => Texts.MoneyMissing.Format(missing.Grouped(), Texts.Rubies),
                _ => Texts.MoneyMissing.Format(missing.Grouped(), Texts.RankBalls),
            };
        }
    }

    /// <summary>Returns the price for a slot; null if the tables have none.</summary>
    /// <param name="slot">Index of the slot, from 0.</param>
    /// <param name="isChange">Whether the slot already has a talent, which is to be changed.</param>
    public static TalentPrice? Of(int slot, bool isChange) => KOV.TBL.Get<SI2LatentCostTBL>()[slot + 1] switch
    {
        null => null,
        var row when isChange => new(row.m_Refresh_Cost_Type, row.m_Refresh_CostValue, isChange),
        var row => new(row.m_CostType, row.m_CostValue, isChange),
    };
}
