using Control = Longball.Game.Ui.BTC_TYPE2;

namespace Longball.Game.Screens.Lobby;

/// <summary>
/// Shows the reward for a past season's derby rank. The only way to close it is to take the reward, which opens a package.
/// </summary>
[Layout("_NR/UI/Prefabs/Unit/TPU_VXRankRewardPopup")]
public sealed class TPU2_VexilRankRewardPopup() : Popup(Control.eBTC_VEXIL_RANK_REWARD_RECV)
{
    [At("Panel/RewardGroup")] private readonly REWARD_ITEM_GROUP m_RewardItemGroup = new();
    [At("Panel/LastSeasonGroup/TextRank")] private readonly Text m_Rank = null!;

    protected override AUDIO_CLIP Sound => AUDIO_CLIP.eff_reward_get;

    public override bool OnClick(Control iButton)
    {
        if (iButton != Control.eBTC_VEXIL_RANK_REWARD_RECV)
        {
            return false;
        }

        Close();
        KOV.ITEM_MANAGER.AddOpenPackage(OPEN_PACKAGE_REQ_TYPE.E_VEXIL_REWARD, wireNumber: 0, useGem: false, id: 0);
        KOV.UI_MANAGER.PushUIEvent(UI2_EVENT.eUE_OPENPACK_OPEN);
        return true;
    }

    protected override void OnOpen()
    {
        int rank = KOV.DERBY_MANAGER.HRDERBY_PREV_RECV_RANK;
        m_Rank.Value = Texts.Rank.Format(rank.Grouped());
        m_RewardItemGroup.FillData(KOV.TBL.Get<SI2HRDerbyRewardsTBL>().FindMyData(rank));
    }
}
