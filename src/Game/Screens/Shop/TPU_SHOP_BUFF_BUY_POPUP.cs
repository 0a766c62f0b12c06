namespace Longball.Game.Screens.Shop;

/// <summary>Offers a boost for everybody under the user's flag: what it adds to whom, for how long, and at what price.</summary>
/// <param name="refused">Called with the product and the server's reason.</param>
public sealed class TPU_SHOP_BUFF_BUY_POPUP(Action<SISHOP_ITEM, byte> refused)
    : ProductPopup(BTC_TYPE2.eBTC_SHOP_BUFF_BUY_POPUP_CLOSE, "Jq_Sample/New/UIGroupShop_BuffBuyPopup2")
{
    private readonly BuffBonuses m_Bonuses = new();
    private Text m_Name = null!;
    private Text m_Desc = null!;
    private Text m_Duration = null!;
    private Image m_Flag = null!;
    private SceneObject m_CloseButton = null!;
    private ClipPlayer m_Clips = null!;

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
        m_Duration.Value = GameUtil.GetRemainTime_Shop((uint)(buff.GetTimeRatio() * itemData.m_AttributeCondition));

        BUFF_INFO? running = KOV.BUFF.GetNationBuff();
        BuyButton.SetActive(running is null);
        m_Desc.Value = running switch
        {
            null => Texts.StartBoostForAll.Format(m_Name.Value),
            _ when running.nBuff_TableID == (int)itemData.m_EffectCondition => $"{SystemTexts.EndsAt} : {EndOf(running)}",
            _ => Texts.BoostWaits.Format(EndOf(running)),
        };
    }

    protected override void OnBind()
    {
        base.OnBind();
        Bind(out m_Name, "Panel/Words/Name");
        Bind(out m_Desc, "Panel/Words/Desc");
        Bind(out m_Duration, "Panel/Words/TimerGroup/TextTime");
        Bind(out m_Flag, "Panel/Flag");
        Bind(out m_CloseButton, "Panel/Close");
        Bind(out m_Clips, "Panel");
        Attach(m_Bonuses, "Panel/Words/BuffDetailGroup");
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

    /// <summary>The order is out. There is no way back until it is answered.</summary>
    private void Play_BuyAni()
    {
        BuyButton.SetActive(false);
        m_CloseButton.SetActive(false);
        m_Clips.Play("Buy");
    }

    /// <summary>The boost has begun.</summary>
    private void Play_BuyAniEnd()
    {
        m_CloseButton.SetActive(true);
        m_Clips.Play("Bought");
        Title.Value = Texts.Bought;
        m_Desc.Value = Texts.IsReady.Format(m_Name.Value);
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
    }
}
