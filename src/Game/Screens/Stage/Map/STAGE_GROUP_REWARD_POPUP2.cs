using Control = Longball.Game.Ui.BTC_TYPE2;
using Gift = Longball.Game.Inventory.SINGLE_LEVEL_REWARD.E_REWARD_TYPE;
using Kind = Longball.Game.Tables.E_SIGNLE_GROUP_REWARD_DP_TYPE;

namespace Longball.Game.Screens.Stage;

/// <summary>The gifts for 10, 20 and 30 stars in the selected area: shows what each holds, and collects one.</summary>
[Layout("_NR/UI/Prefabs/Unit/StageRewardPopup_new")]
public sealed class STAGE_GROUP_REWARD_POPUP2() : Popup(Control.eBTC_SINGLE_GROUP_STAR_REWARD_POPUP_CLOSE)
{
    [At("Panel/StarGroup/Slider")] private readonly Slider m_StarSlider = null!;
    [At("Panel/StarGroup/MyStar/Text")] private readonly Text m_CurrStartCount = null!;
    [At("Panel/Reward_Title/StarCount/Text")] private readonly Text m_RewardStarCount = null!;
    [At("Panel/StarGroup/Star{10,20,30}")] private readonly SceneObject[] m_GroupStar = [];
    [At("Panel/Reward")] private readonly SceneObject m_Rewards = null!;
    [At("Panel/RecvReward")] private readonly ButtonMoneyData m_RecvReward = null!;

    /// <summary>The gift that is showing, 1 to 3.</summary>
    private int m_nCurGroup;

    private static int Level => KOV.SINGLE.m_SelectLevel;

    /// <summary>Begins with the last gift that can be taken.</summary>
    public void SetRewardStar(int stars)
    {
        m_StarSlider.Value = (float)stars / Tour.StarsPerLevel;
        m_CurrStartCount.Value = stars.Text();
        ShowGroup(Math.Max(Array.LastIndexOf(Tour.Gifts(Level), Gift.eRT_SUCCESS) + 1, 1));
    }

    public override bool OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_SINGLE_GROUP_STAR_SHOW_REWARD_10: ShowGroup(1); return true;
            case Control.eBTC_SINGLE_GROUP_STAR_SHOW_REWARD_20: ShowGroup(2); return true;
            case Control.eBTC_SINGLE_GROUP_STAR_SHOW_REWARD_30: ShowGroup(3); return true;
            case Control.eBTC_SINGLE_GROUP_STAR_REWARD_RECV: Collect(); return true;
            default: return false;
        }
    }

    private void ShowGroup(int group)
    {
        m_nCurGroup = group;
        Gift[] gifts = Tour.Gifts(Level);
        foreach ((int index, SceneObject mark) in m_GroupStar.Index())
        {
            mark.Require<SceneObject>("DeActive").SetActive(gifts[index] == Gift.eRT_NONE_CLEAR);
            mark.Require<SceneObject>("Active").SetActive(gifts[index] != Gift.eRT_NONE_CLEAR);
            mark.Require<SceneObject>("Active/BackGroundLight").SetActive(gifts[index] == Gift.eRT_SUCCESS);
            mark.Require<SceneObject>("Active/Taken").SetActive(gifts[index] == Gift.eRT_RECV_COMPLETE);
            mark.Require<SceneObject>("Select").SetActive(index + 1 == group);
        }

        m_RecvReward.SetUsable(gifts[group - 1] == Gift.eRT_SUCCESS);
        m_RewardStarCount.Value = (group * Tour.StarsPerGift).Text();
        FillRewardData();
    }

    private void FillRewardData()
    {
        SINGLE_GROUP_REWARD_DATA gifts = KOV.TBL.Get<SI2SingleGroupRewardTBL>().GetData(Level);
        int[] contents = [gifts.iReward10, gifts.iReward20, gifts.iReward30];
        foreach (SceneObject entry in m_Rewards.Children)
        {
            entry.SetActive(false);
        }

        foreach (var slot in KOV.TBL.Get<SI2SingleGroupRewardDPTBL>().GetData(contents[m_nCurGroup - 1])?.m_Slot ?? [])
        {
            switch (slot.eDPType)
            {
                case Kind.eSGRDT_GOLD: ShowMoney("ico_gold", slot.itemCount); break;
                case Kind.eSGRDT_GEM: ShowMoney("ico_gem", slot.itemCount); break;
                case Kind.eSGRDT_ACE_CARD: ShowAceCards(slot.itemCount); break;
                case Kind.eSGRDT_PITCHER_PACKAGE: ShowPack("CardPack", slot.itemUID); break;
                case Kind.eSGRDT_EQUIP_PACKAGE: ShowPack("EquipGacha", slot.itemUID); break;
            }
        }
    }

    private SceneObject ShowEntry(string name, string caption)
    {
        SceneObject entry = m_Rewards.Require<SceneObject>(name);
        entry.SetActive(true);
        entry.Require<Text>("Value").Value = caption;
        return entry;
    }

    private void ShowMoney(string icon, int amount) =>
        ShowEntry("Gold", amount.Grouped()).Require<Image>("Image").Sprite = Sprite.Find(icon);

    private void ShowAceCards(int count)
    {
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            ShowEntry("Batter", $"x{count}").Require<HEquipPlayerSmall>("BatterCard").Initialize(ace);
        }
    }

    private void ShowPack(string entry, int itemId)
    {
        if (KOV.TBL.Get<SI2ItemTBL>().GetItem((uint)itemId) is { } pack)
        {
            ShowEntry(entry, SI2StringTBL.GetString(pack.m_NameStrID)).Require<RawImage>("Image").Texture =
                GameUtil.GetShopPicture(pack.m_IconFileName);
        }
    }

    /// <summary>The pack screen asks for the gift, and comes back to this map.</summary>
    private void Collect()
    {
        Close();
        KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_SINGLE_LEVEL_REWARD, Level, m_nCurGroup);
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
    }
}
