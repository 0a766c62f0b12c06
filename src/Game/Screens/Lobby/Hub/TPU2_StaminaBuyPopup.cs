/*
 * Offers tickets through two buttons, one that spends gems and one that plays an ad. Opening fills
 * both, and a one-second timer then redraws the ad button alone, because its cooldown runs down
 * while the popup is open. Buying asks the server and closes the popup on either outcome, but only
 * success calls the constructor's callback. The ad button just starts the ad; its reward is not
 * handled here.
 */
namespace Longball.Game.Screens.Lobby;

/// <summary>The top bar's popup to get more tickets, for gems or for watching an ad. Ads have a cooldown.</summary>
/// <param name="ticketsBought">Called when the bought tickets are in the account.</param>
[Layout("_NR/UI/Prefabs/Unit/TPU_StaminaPopup")]
public sealed class TPU2_StaminaBuyPopup(Action ticketsBought) : Popup(BTC_TYPE2.eBTC_STAMINA_BUY_POPUP_CLOSE)
{
    private readonly Interval m_StartTimer = new(1);
    [At("InBoxGroup/BuyStamina/UseGemBtn")] private readonly ButtonMoneyData m_BuyGemData = null!;
    /// <summary>
    /// The button and the image below sit on the same object, so enabling and colouring are set
    /// separately.
    /// </summary>
    [At("InBoxGroup/FreeStamina/AdsBtn")] private readonly Button m_AdButton = null!;
    [At("InBoxGroup/FreeStamina/AdsBtn")] private readonly Image m_AdPlate = null!;
    [At("InBoxGroup/FreeStamina/AdsBtn/Text")] private readonly Text m_AdText = null!;
    [At("InBoxGroup/FreeStamina/StaminaImage/value")] private readonly Text m_RewardCount = null!;

    public override bool OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_STAMINA_ADS_REWARD_OPEN: RewardedAd.Show(iButton); return true;
            case BTC_TYPE2.eBTC_STAMINA_BUY_OK: BuyTickets(); return true;
            default: return false;
        }
    }

    public void FillData()
    {
        FillAdButton();
        // If the price row is missing, the gem button keeps the look it had.
        if (KOV.TBL.Get<SI2CustomizePriceTBL>().FindData(E_CUSTOMIZE_PRICE_ITEM.eCPI_BUY_STAMINA, out CUSTOMIZE_PRICE price))
        {
            m_BuyGemData.SetAdsGemStyle(price.btSellType, price.nPrice);
        }

        // For this ad, the column for the price in gems holds the number of tickets.
        m_RewardCount.Value = $"X{KOV.TBL.Get<SI2PackageOpenTBL>().FindData(PACKAGE_SLOT_TYPE.E_STAMINA_ADS, 1, 1)?.m_OpenGem}";
    }

    protected override void OnOpen()
    {
        // Restarting makes the first tick come a full interval after the fill below.
        m_StartTimer.Restart();
        FillData();
    }

    protected override void OnUpdate()
    {
        if (m_StartTimer.Tick(out _))
        {
            FillAdButton();
        }
    }

    private void BuyTickets() => KOV.NET_CLIENT.REQ_STAMINA_BUY(
        this,
        () =>
        {
            // The popup closes before the callback runs, so the callback finds it already closed.
            Close();
            ticketsBought();
        },
        _ => Close());

    private void FillAdButton()
    {
        // Besides drawing, this changes shared state: once no time is left, the ad's package slot
        // is marked open. It may run repeatedly, as setting the same state again changes nothing.
        float left = KOV.ITEM_MANAGER.GetPackageSlotExpireTime(HItemManager.STAMINA_ADS_SLOT);
        bool ready = left <= 0;
        if (ready)
        {
            KOV.ITEM_MANAGER.m_PackageSlotItemList[HItemManager.STAMINA_ADS_SLOT].m_State = PACKAGE_SLOT_STATE.E_OPEN;
        }

        m_AdButton.Interactable = ready;
        m_AdPlate.Color = SI2HexToColorTBL.GetColor(ready ? "007FFF" : "6C6C6C");
        m_AdText.Color = ready ? Color.White : SI2HexToColorTBL.GetColor("AEAEAE");
        // Rounding up keeps the text from reaching zero while the button is still disabled: 0.4
        // seconds left is shown as 1.
        m_AdText.Value = ready ? Texts.Free : GameUtil.ConvertTimeSecCompact((uint)MathF.Ceiling(left));
    }
}
