/*
 * Draws a ladder of ad rewards and hands out the next one. The ladder's state lives in the shared
 * Ladder manager, and FillLadder redraws the whole screen from it. A tap on the reward control
 * asks for the ladder again, shows an ad or explains that none is ready. The success command then
 * either opens a pack or requests the reward, and both ways lead back to FillLadder.
 */
using Control = Longball.Game.Ui.BTC_TYPE2;
using Event = Longball.Game.Ui.UI2_EVENT;

namespace Longball.Game.Screens.Lobby;

/// <summary>Seven rewards a day, one for each ad that is watched.</summary>
[Screen(TPUI2_GROUP.eT2G_ADS_REWARD_POPUP, "Jq_Sample/New/UIGroup_AdsRewardPopup2", Bar = TPUI2_GROUP.eT2G_BOTTOMBAR_ADS,
    Enter = Event.eUE_ADS_REWARD_POPUP_OPEN, Leave = Event.eUE_ADS_REWARD_POPUP_CLOSE)]
public sealed class TPUI2Group_AdsRewardPopup : TPUI2Group
{
    [At("InBox/CurrentRewardGroup")] private readonly SceneObject m_CurrentRewardGroup = null!;
    [At("InBox/CurrentRewardGroup/Prize")] private readonly RewardCell m_CurrentReward = null!;
    [At("InBox/CoolTimeGroup")] private readonly SceneObject m_CoolTimeGroup = null!;
    [At("InBox/CoolTimeGroup/Text_RemainTime")] private readonly UI_Time_Count_Text m_RemainTime = null!;
    [At("InBox/RewardListGroup")] private readonly AdRewardStep[] m_RewardList = [];
    [At("InBox/AdsBtn")] private readonly SceneObject m_AdsBtn = null!;
    [At("InBox/DisAdsBtn")] private readonly SceneObject m_DisAdsBtn = null!;

    public override Control BackButton => Control.eBTC_AD_REWARD_POPUP_CLOSE;

    private static AdsManager Ladder => KOV.ADS.m_ADSManager;

    public override void OnClick(Control iButton)
    {
        switch (iButton)
        {
            case Control.eBTC_AD_REWARD_POPUP_CLOSE: UI.PushUIEvent(Event.eUE_ADS_REWARD_POPUP_CLOSE); break;
            // The guards are tried from the top, so a cool time that has ended leads to a request
            // for the ladder, and that tap shows no ad.
            case Control.eBTC_AD_REWARD_POPUP_REWARD when Ladder.CheckCoolTimeEnd(): AskForLadder(); break;
            case Control.eBTC_AD_REWARD_POPUP_REWARD when Ladder.IsViewNextAds(): RewardedAd.Show(iButton); break;
            case Control.eBTC_AD_REWARD_POPUP_REWARD: KOV.UI_GLOBAL.POPUP.ShowPopup(Texts.AdNotReady); break;
        }
    }

    public override void OnUIEvent(Event eUIEvent, uint evParam = 0)
    {
        // A pack does not pass through OnRewarded, so the ladder is redrawn when the event for its
        // closing arrives.
        if (eUIEvent == Event.eUE_OPENPACK_CLOSE_TO_ADS_REWARD)
        {
            FillLadder();
        }
    }

    public override void ExecuteUICommand(TPUI2_COMMAND eUICommand, int iParam = 0)
    {
        if (eUICommand != TPUI2_COMMAND.eTU2C_ADS_REWARD_SUCCESS)
        {
            return;
        }

        if (Ladder.NextReward().Kind == REWARD_TYPE.E_PACKAGE)
        {
            KOV.ITEM_MANAGER.AddOpenPackage(
                OPEN_PACKAGE_REQ_TYPE.E_ADS_REWARD, wireNumber: 0, useGem: false, Ladder.m_AdsRewardUID);

            // Opens the pack at once, or this screen would flash up after the ad.
            UI.OnUIEvent(Event.eUE_OPENPACK_OPEN);
        }
        else
        {
            // If the request fails, the ladder is asked for again rather than redrawn from the
            // state held here.
            Ladder._REQ_ADS_REWARD_REWARD(this, OnRewarded, _ => AskForLadder());
        }
    }

    protected override void OnOpen()
    {
        FillLadder();
        FadeIn();
    }

    private void AskForLadder() => Ladder._REQ_ADS_REWARD_LIST(this, Texts.AdLadderFailed, FillLadder);

    private void FillLadder()
    {
        float wait = Ladder.GetAdsRewardCoolTime();
        // Both tests must pass: with a wait of 0.5 seconds the countdown still shows while
        // IsCoolTime is true.
        bool isReady = wait <= 1 && !Ladder.IsCoolTime();
        m_CurrentRewardGroup.SetActive(isReady);
        m_AdsBtn.SetActive(isReady);
        m_CoolTimeGroup.SetActive(!isReady);
        m_DisAdsBtn.SetActive(!isReady);
        if (!isReady)
        {
            m_RemainTime.Show(Clock.RealTime + wait, _ => OnWaited());
        }

        // Without a table row the buttons and countdown are already set, but the reward cells keep
        // their former content.
        if (KOV.TBL.Get<SI2AdsTBL>().FindDate(Ladder.m_AdsRewardUID) is not { } row)
        {
            return;
        }

        // The count doubles as the index of the next step: at 2, steps 0 and 1 are marked as
        // received and step 2 is framed. Once it reaches the list's length, no step is framed.
        int current = Ladder.m_AdsRewardViewCount;
        for (int step = 0; step < m_RewardList.Length; step++)
        {
            m_RewardList[step].m_Reward.Show(row.m_RewardType[step], row.m_RewardValue[step]);
            m_RewardList[step].m_IsRecv.SetActive(step < current);
            m_RewardList[step].m_Current.SetActive(step == current);
        }

        (REWARD_TYPE kind, uint value) = Ladder.NextReward();
        m_CurrentReward.Show(kind, value);
    }

    private void OnWaited()
    {
        if (Ladder.CheckCoolTimeEnd())
        {
            AskForLadder();
        }
        else
        {
            FillLadder();
        }
    }

    private void OnRewarded(A_ADS_REWARD_REWARD answer)
    {
        SD_GAME_ACCOUNT_INFO account = KOV.ACCOUNT.m_AccountInfo;
        // The answer holds new totals, not gains, so they must be compared before SetBalances
        // overwrites the old ones. With 100 gems held and 130 in the answer, the gem effects play.
        if (answer.Gems > account.CASH)
        {
            SoundManager.Instance.PlayEffect(AUDIO_CLIP.eff_reward_jewel);
            UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_TOPBAR_GET_GEM);
        }

        if (answer.Gold > account.GOLD)
        {
            UI.ExecuteUICommand(TPUI2_COMMAND.eTU2C_TOPBAR_GET_GOLD);
        }

        account.SetBalances(answer.Gold, answer.Gems);
        FillLadder();
    }
}
