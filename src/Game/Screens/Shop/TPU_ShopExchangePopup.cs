namespace Longball.Game.Screens.Shop;

/// <summary>Sells gold or rubies for gems.</summary>
[Layout("Jq_Sample/New/TPU_ShopBuy2")]
public sealed class TPU_ShopExchangePopup() : ProductPopup(BTC_TYPE2.eBTC_SHOP_BUY_POPUP_CLOSE)
{
    private static readonly (byte Result, TextId? Text)[] s_refusals =
        [(ShopResult.Refused, Texts.TradeNeedsGems), (Result.AnyOther, Texts.TradeFailed)];

    [At("Panel/ItemCount")] private readonly Text m_ItemCount = null!;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    public override void FillData(SISHOP_ITEM product)
    {
        base.FillData(product);
        m_ItemCount.Value = $"+{product.m_ItemCount.Grouped()}";
    }

    protected override void Buy(SISHOP_ITEM product)
    {
        if (product.m_Type == SHOP_PRODUCT_TYPE2.E_RUBY)
        {
            Ask<A_EXCHANGE_CASHTORUBY>(new R_EXCHANGE_CASHTORUBY((int)product.m_UID), _ANS_EXCHANGE_CASHTORUBY, s_refusals);
        }
        else
        {
            Ask<A_EXCHANGE_CASHTOPOINT>(new R_EXCHANGE_CASHTOPOINT((int)product.m_UID), _ANS_EXCHANGE_CASHTOPOINT, s_refusals);
        }
    }

    private void _ANS_EXCHANGE_CASHTOPOINT(A_EXCHANGE_CASHTOPOINT answer)
    {
        long gained = answer.Gold - Account.GOLD;
        Account.SetBalances(gold: answer.Gold, gems: answer.Gems);
        KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_USE_GEM, answer.GemsSpent);
        Thank(Texts.GoldBought.Format(gained.Grouped()));
    }

    private void _ANS_EXCHANGE_CASHTORUBY(A_EXCHANGE_CASHTORUBY answer)
    {
        long gained = answer.Rubies - Account.m_Ruby;
        Account.SetBalances(gems: answer.Gems, rubies: answer.Rubies);
        Thank(Texts.RubiesBought.Format(gained.Grouped()));
    }

    private void Thank(string news)
    {
        Close();
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
        MessageBox.ShowPopup(news);
    }
}
