namespace Longball.Server;

/// <summary>Drawing talents for a card's slots.</summary>
internal static class Talents
{
    private const int PlainDrawsInARow = 3;

    // The last digit of a talent's id is its badge: 1 is B, 2 is A, 3 is S. The other digits stand for its kind.
    private const int IdsPerKind = 10;

    private static readonly float[] s_luckyBadgeOdds = [0, .. SI2LatentTBL.BadgeOdds[1..]];

    public static A_TEAMCARD_SKILL_LEARN Learn(Call call, R_TEAMCARD_SKILL_LEARN request) =>
        new(0, Draw(call, request.CardUid, request.Slot, replace: false));

    public static A_TEAMCARD_SKILL_CHANGE Change(Call call, R_TEAMCARD_SKILL_CHANGE request) =>
        new(0, Draw(call, request.CardUid, request.Slot, replace: true));

    /// <summary>
    /// Draws a talent that is of use to the card and of a kind that it does not have. If it has all useful kinds, only the badge
    /// of the talent in the slot is drawn again. After three B badges in a row, a better one is certain.
    /// </summary>
    private static TalentBlock Draw(Call call, int cardUid, byte slot, bool replace)
    {
        Account player = call.Player;
        Card card = player.Card(cardUid);
        Refusal.Unless(slot < call.Tables.Get<SI2LatentSlotTBL>().GetData(card.Grade) && card.Skills[slot] != 0 == replace);
        NMLatentCostData cost = Refusal.UnlessFound(call.Tables.Get<SI2LatentCostTBL>()[slot + 1]);
        Balances before = player.Wallet.Totals;
        player.Pay(
            CurrencyOf(replace ? cost.m_Refresh_Cost_Type : cost.m_CostType),
            replace ? cost.m_Refresh_CostValue : cost.m_CostValue,
            TalentResult.NotEnoughMoney);

        int badge = call.Random.Roll(player.PlainTalents >= PlainDrawsInARow ? s_luckyBadgeOdds : SI2LatentTBL.BadgeOdds) + 1;
        player.PlainTalents = badge == 1 ? player.PlainTalents + 1 : 0;
        List<NMLatentData> useful = call.Tables.Get<SI2LatentTBL>()
            .GetSkillList(card == player.Ace ? SKILL_INVOCATION_TYPE.E_BATTER : SKILL_INVOCATION_TYPE.E_PITCHER)
            .FindAll(row => row.m_Index % IdsPerKind == badge && IsOfUse(call, card, row));
        List<NMLatentData> choices = useful.FindAll(row => !Array.Exists(card.Skills, held => IsSameKind(held, row)));
        if (choices.Count == 0)
        {
            choices = useful.FindAll(row => IsSameKind(card.Skills[slot], row));
        }

        card.Skills[slot] = (int)choices[call.Random.Next(choices.Count)].m_Index;
        player.Tally(E_ACHIEVEMENT_CONDITION_TYPE.E_A_SKILL_CHANGE);

        (int gold, int gems, int rubies, int rankBalls) = player.Wallet.Totals;
        return new(
            cardUid, slot, card.Skills[slot],
            new(before.Rubies - rubies, before.Gold - gold, before.Gems - gems, before.RankBalls - rankBalls),
            new(rubies, gold, gems, rankBalls));
    }

    private static bool IsSameKind(int held, NMLatentData talent) => held / IdsPerKind == talent.m_Index / IdsPerKind;

    private static bool IsOfUse(Call call, Card card, NMLatentData talent)
    {
        if (call.Tables.Get<SI2PitchingStyleTBL>().FindFromTBL((uint)card.TableId, out NM_PITCHING_STYLE? pitches))
        {
            return talent.Suits(pitches);
        }

        NM_PLAYER_CARD_BASE? row = call.Tables.Get<SI2PlayerBaseTBL>().GetPlayerCardBase((uint)card.TableId);
        return talent.Helps(stat => card.Points[(int)stat] >= row?.PointsToFull(stat));
    }

    private static SHOP_SELL_TYPE CurrencyOf(E_ITEM_ID_TYPE money) => money switch
    {
        E_ITEM_ID_TYPE.E_ITEM_ID_GEM => SHOP_SELL_TYPE.E_GEM,
        E_ITEM_ID_TYPE.E_ITEM_ID_GOLD => SHOP_SELL_TYPE.E_GOLD,
        E_ITEM_ID_TYPE.E_ITEM_ID_RUBY => SHOP_SELL_TYPE.E_RUBY,
        E_ITEM_ID_TYPE.E_ITEM_ID_RB => SHOP_SELL_TYPE.E_RANKBALL,
        _ => throw new Refusal(Refusal.Invalid, $"no price can be paid in {money}"),
    };
}
