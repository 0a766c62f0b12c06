namespace Longball.Game.Screens.Lobby;

/// <summary>What each rank of the derby season will bring.</summary>
public sealed class TPU_VXRewardGuidePopup()
    : Popup(BTC_TYPE2.eBTC_HRDCERBY_REWARD_POPUP_CLOSE, "_NR/UI/Prefabs/Unit/TPU_VXRewardGuidePopup")
{
    private readonly List<(Text Rank, REWARD_ITEM_GROUP Rewards)> m_RewardInfo = [];

    protected override void OnBind()
    {
        m_RewardInfo.Clear();
        foreach (SceneObject row in Find<SceneObject>("Panel/RewardListGroup").Children)
        {
            var rewards = new REWARD_ITEM_GROUP();
            Attach(rewards, row.Require<SceneObject>("RewardGroup"));
            m_RewardInfo.Add((row.Require<Text>("TextRank"), rewards));
        }
    }

    protected override void OnOpen()
    {
        foreach (((Text rank, REWARD_ITEM_GROUP rewards), HRDerbyRewarData row) in
            m_RewardInfo.Zip(KOV.TBL.Get<SI2HRDerbyRewardsTBL>().m_RewardDataTBL))
        {
            rank.Value = SI2StringTBL.GetString(row.m_NMStringNum);
            rewards.FillData(row);
        }
    }
}
