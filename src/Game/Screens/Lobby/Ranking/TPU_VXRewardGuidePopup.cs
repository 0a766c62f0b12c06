namespace Longball.Game.Screens.Lobby;

/// <summary>Lists the rewards for the ranks of the derby season.</summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_VXRewardGuidePopup")]
public sealed class TPU_VXRewardGuidePopup() : Popup(BTC_TYPE2.eBTC_HRDCERBY_REWARD_POPUP_CLOSE)
{
    [At("Panel/RewardListGroup/Row{0..5}/TextRank")] private readonly Text[] m_Ranks = [];

    [At("Panel/RewardListGroup/Row{0..5}/RewardGroup")] private readonly REWARD_ITEM_GROUP[] m_Rewards = [];

    protected override void OnOpen()
    {
        foreach ((Text rank, REWARD_ITEM_GROUP rewards, HRDerbyRewarData row) in
            m_Ranks.Zip(m_Rewards, KOV.TBL.Get<SI2HRDerbyRewardsTBL>().m_RewardDataTBL))
        {
            rank.Value = SI2StringTBL.GetString(row.m_NMStringNum);
            rewards.FillData(row);
        }
    }
}
