namespace Longball.Game.Account;

/// <summary>The server's account of ad rewards: which ladder applies, how far up it the player is, and the cool-downs.</summary>
public sealed class AdsManager
{
    private const int ViewsPerLadder = 7;
    private const float NextAdsWaitTime = 25;

    public int m_AdsRewardCoolTimeSec;
    public int m_AdsViewCoolTimeSec;
    public byte m_AdsRewardUID;
    public byte m_AdsRewardViewCount;

    private float m_AdsRewardCoolTimeStartTime;
    private float m_NextAdsCoolTime;

    public void Initialize()
    {
        m_AdsRewardCoolTimeSec = 0;
        m_AdsRewardUID = m_AdsRewardViewCount = 0;
        m_AdsRewardCoolTimeStartTime = 0;
    }

    public void SetStartTime() => m_AdsRewardCoolTimeStartTime = Clock.UnscaledTime;

    /// <summary>Seconds left of the wait between two views or, without one, of the wait for the next ladder.</summary>
    public float GetAdsRewardCoolTime()
    {
        int length = m_AdsViewCoolTimeSec > 0 ? m_AdsViewCoolTimeSec : m_AdsRewardCoolTimeSec;
        return MathF.Max(0, length - (Clock.UnscaledTime - m_AdsRewardCoolTimeStartTime));
    }

    public bool IsCoolTime() => m_AdsRewardViewCount >= ViewsPerLadder;

    public bool CheckCoolTimeEnd() => IsCoolTime() && GetAdsRewardCoolTime() <= 0;

    /// <summary>No ad is offered in the first seconds of a run, or right after another.</summary>
    public bool IsViewNextAds() => Clock.UnscaledTime - m_NextAdsCoolTime > NextAdsWaitTime;

    public void EndView() => m_NextAdsCoolTime = Clock.UnscaledTime;

    public void _REQ_ADS_REWARD_LIST(LayoutOwner? asker) => NetworkClient.Ask<A_ADS_REWARD_LIST>(
        asker, new R_ADS_REWARD_LIST(), _ANS_ADS_REWARD_LIST, onRefused: null, (Result.AnyOther, Texts.AdRewardsNotReady));

    private void _ANS_ADS_REWARD_LIST(A_ADS_REWARD_LIST answer)
    {
        (m_AdsRewardUID, m_AdsRewardViewCount, m_AdsRewardCoolTimeSec, m_AdsViewCoolTimeSec) = answer.Ladder;
        SetStartTime();
        KOV.UI_MANAGER.GoTo(UI2_EVENT.eUE_ADS_REWARD_POPUP_OPEN);
    }
}
