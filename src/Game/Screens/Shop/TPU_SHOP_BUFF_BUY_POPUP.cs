namespace Longball.Game.Screens.Shop;

/// <summary>Offers a boost for all users of the same country: its effect, its duration and its price.</summary>
/// <param name="refused">Called with the product and the reason.</param>
[Layout("Jq_Sample/New/UIGroupShop_BuffBuyPopup2")]
public sealed class TPU_SHOP_BUFF_BUY_POPUP(Action<SISHOP_ITEM, byte> refused)
    : ProductPopup(BTC_TYPE2.eBTC_SHOP_BUFF_BUY_POPUP_CLOSE)
{
    [At("Panel/Words/BuffDetailGroup")] private readonly BuffBonuses m_Bonuses = new();
    [At("Panel/Words/Name")] private readonly Text m_Name = null!;
    [At("Panel/Words/Desc")] private readonly Text m_Desc = null!;
    [At("Panel/Words/TimerGroup/TextTime")] private readonly Text m_Duration = null!;
    [At("Panel/Flag")] private readonly Image m_Flag = null!;
    [At("Panel/Close")] private readonly SceneObject m_CloseButton = null!;
    [At("Panel")] private readonly ClipPlayer m_Clips = null!;

    public override void FillData(SISHOP_ITEM shop_item)
    {
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem(shop_item.m_ItemUID) is not { } itemData
            || KOV.TBL.Get<SI2BuffTBL>().GetData((int)itemData.m_EffectCondition) is not { } buff)
        {
            Log.Error($"buff == null {shop_item.m_ItemUID}");
            return;
        }

        base.FillData(shop_item);
        m_Name.Value = Title.Value;
        Title.Value = Texts.StartBoost;
        m_Bonuses.FillData(buff);
        m_Flag.Sprite = GameUtil.GetNationFlag(KOV.ACCOUNT.m_AccountInfo.m_CountryCode);
        m_Duration.Value = GameUtil.GetRemainTime_Shop((uint)buff.LengthFrom(itemData));

        BUFF_INFO? running = KOV.BUFF.GetNationBuff();
        BuyButton.SetActive(running is null);
        m_Desc.Value = running switch
        {
            null => Texts.StartBoostForAll.Format(m_Name.Value),
            _ when running.nBuff_TableID == (int)itemData.m_EffectCondition =>
                Texts.Labelled.Format(SystemTexts.EndsAt, EndOf(running)),
            _ => Texts.BoostWaits.Format(EndOf(KOV.BUFF.GetLastNationBuff() ?? running)),
        };
    }

    protected override void Buy(SISHOP_ITEM product)
    {
        Play_BuyAni();
        KOV.BUFF.REQ_BUFF_NATION_BUY(this, (int)product.m_UID, Play_BuyAniEnd, result =>
        {
            Close();
            refused(product, result);
        });
    }

    private static string EndOf(BUFF_INFO buff) => GameUtil.Get_Now_Add_ShortTimeString(buff.GetRemainSecond());

    /// <summary>Plays the purchase animation, and hides both buttons. The close button reappears after the purchase.</summary>
    private void Play_BuyAni()
    {
        BuyButton.SetActive(false);
        m_CloseButton.SetActive(false);
        m_Clips.Play("Buy");
    }

    /// <summary>Shows that the boost has begun.</summary>
    private void Play_BuyAniEnd()
    {
        m_CloseButton.SetActive(true);
        m_Clips.Play("Bought");
        Title.Value = Texts.Bought;
        m_Desc.Value = Texts.IsReady.Format(m_Name.Value);
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
    }
}
