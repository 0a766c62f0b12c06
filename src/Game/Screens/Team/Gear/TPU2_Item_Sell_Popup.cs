using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Team;

/// <summary>Sells an item that is not worn, and then shows the gold for it.</summary>
/// <param name="sold">Called after the sale.</param>
[Layout("_NR/UI/Prefabs/Unit/ItemSellPopup2")]
public sealed class TPU2_Item_Sell_Popup(Action sold) : Popup(Control.eBTC_INVEN_ITEM_SELL_POPUP_CANCEL)
{
    private ItemData m_Item = null!;
    [At("Panel/RemoveGroup/InvenItem")] private readonly HEquipItem m_InvenItem = null!;
    [At("Panel/RemoveGroup/Reward/Value")] private readonly Text m_Reward_Value = null!;
    [At("Panel/ResultGroup/Value")] private readonly Text m_Result_Value = null!;
    [At("Panel/RemoveGroup")] private readonly SceneObject m_RemoveGroup = null!;
    [At("Panel/ResultGroup")] private readonly SceneObject m_ResultGroup = null!;

    public void FillData(ItemData item)
    {
        m_Item = item;
        m_InvenItem.Initialize(item, bHaveEvent: false);
        m_InvenItem.SetShowHideSelect(false);
        m_Reward_Value.Value = m_Result_Value.Value = (item.m_TblDataInfo?.m_SellPriceGold ?? 0).Grouped();
        ShowResult(false);
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_INVEN_ITEM_SELL:
                Ask<A_ITEM_SELL>(new R_ITEM_SELL((int)m_Item.m_BaseInfo.m_UID), ANS_ITEM_SELL);
                return true;
            case Control.eBTC_INVEN_ITEM_SELL_POPUP_CONFIRM: Close(); return true;
            default: return false;
        }
    }

    private void ANS_ITEM_SELL(A_ITEM_SELL answer)
    {
        KOV.ITEM_MANAGER.DeleteItem((uint)answer.ItemUid);
        KOV.ACCOUNT.m_AccountInfo.SetBalances(gold: answer.Gold);
        SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_coin);
        ShowResult(true);
        sold();
    }

    private void ShowResult(bool isSold)
    {
        m_RemoveGroup.SetActive(!isSold);
        m_ResultGroup.SetActive(isSold);
    }
}
