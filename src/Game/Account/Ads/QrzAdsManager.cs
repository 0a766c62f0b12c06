namespace Longball.Game.Account;

/// <summary>The state of the next ad.</summary>
public enum E_ADS_STATUS
{
    eAS_INITLAIZED,
    eAS_REQUEST_LOAD,
    eAS_LOAD_COMPLETE,
    eAS_CLEARD,
}

/// <summary>Loads and shows rewarded ads, and tells the screen that asked for one when its reward is due.</summary>
public sealed class QrzAdsManager
{
    public readonly AdsManager m_ADSManager = new();

    private string? m_UnitId_Reward;

    public E_ADS_STATUS ADS_STATUS { get; private set; }

    /// <summary>The button that asked for the ad.</summary>
    public BTC_TYPE2 CALL_BTEVENT { get; private set; }

    public void Init(bool bService)
    {
        if (m_UnitId_Reward is null)
        {
            m_UnitId_Reward = bService ? KOV.SETTINGS.RewardAdUnit : KOV.SETTINGS.TestAdUnit;
            m_ADSManager.Initialize();
        }
    }

    /// <summary>Loads the next ad, unless one is loading, ready or playing.</summary>
    public void PreloadADS()
    {
        if (ADS_STATUS is E_ADS_STATUS.eAS_INITLAIZED or E_ADS_STATUS.eAS_CLEARD)
        {
            ADS_STATUS = E_ADS_STATUS.eAS_REQUEST_LOAD;
            KOV.PLUGIN.OnLoadAd(m_UnitId_Reward ?? "");
        }
    }

    /// <summary>Shows the ad, once it has loaded. The caller has to pause the sound; the end of the ad resumes it.</summary>
    public void ShowADS(BTC_TYPE2 eCallerBtc)
    {
        CALL_BTEVENT = eCallerBtc;
        if (ADS_STATUS != E_ADS_STATUS.eAS_LOAD_COMPLETE)
        {
            PreloadADS();
        }
        else if (eCallerBtc != BTC_TYPE2.eBTC_NONE)
        {
            KOV.PLUGIN.OnShowAd(m_UnitId_Reward ?? "");
        }
    }

    public void OnAdMobResultCallback(string str)
    {
        var answer = WebJson.Read<Web_AdMobResult>(str);
        switch (answer.state.ret_code == 0 ? answer.data.result : "fail")
        {
            case "receive":
                ADS_STATUS = E_ADS_STATUS.eAS_LOAD_COMPLETE;
                ShowADS(CALL_BTEVENT);
                break;

            case "open":
                KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false);
                break;

            // The player gets the reward even if there is no ad to show, as that is not his fault.
            case "fail":
                OnAdRewardSucc();
                break;
            case "finish":
                OnAdRewardSucc();
                PreloadADS();
                break;
            case "cancel" or "dismiss":
                OnAdClosed();
                KOV.UI_MANAGER.SetUILock(false);
                PreloadADS();
                break;
        }
    }

    private void OnAdRewardSucc()
    {
        TPUI2_COMMAND? reward = CALL_BTEVENT switch
        {
            BTC_TYPE2.eBTC_STAMINA_ADS_REWARD_OPEN => TPUI2_COMMAND.eTU2C_ADS_STAMINA_BUY,
            BTC_TYPE2.eBTC_AD_REWARD_FREE_OPEN_PACK => TPUI2_COMMAND.eTU2C_ADS_REWARD_FREE_OPEN_PACK,
            BTC_TYPE2.eBTC_AD_REWARD_POPUP_REWARD => TPUI2_COMMAND.eTU2C_ADS_REWARD_SUCCESS,
            _ => null,
        };
        OnAdClosed();
        if (reward is { } command)
        {
            KOV.UI_MANAGER.ExecuteUICommand(command);
        }
    }

    private void OnAdClosed()
    {
        ADS_STATUS = E_ADS_STATUS.eAS_CLEARD;
        CALL_BTEVENT = BTC_TYPE2.eBTC_NONE;
        KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false);
        SoundManager.Instance.OnResume();
        if (SoundManager.Instance.CURRENT_BGM == AUDIO_CLIP.eSC_NONE)
        {
            SoundManager.Instance.PlayBGM_Lobby();
        }
    }
}
