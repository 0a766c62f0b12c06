namespace Longball.Game.Account;

/// <summary>The ladder of rewards for ads, the player's step on it, and the cool-downs, as last reported by the server.</summary>
public sealed class AdsManager
{
    private const float NextAdsWaitTime = 25;

    public int m_AdsRewardCoolTimeSec;
    public int m_AdsViewCoolTimeSec;
    public byte m_AdsRewardUID;
    public byte m_AdsRewardViewCount;

    private double m_AdsRewardCoolTimeStartTime;
    private double m_NextAdsCoolTime;
    private DateTime m_Day;

    public void Initialize()
    {
        m_AdsRewardCoolTimeSec = 0;
        m_AdsRewardUID = m_AdsRewardViewCount = 0;
        m_AdsRewardCoolTimeStartTime = 0;
    }

    public void SetLadder(AdsLadderBlock ladder)
    {
        (m_AdsRewardUID, m_AdsRewardViewCount, m_AdsRewardCoolTimeSec, m_AdsViewCoolTimeSec) = ladder;
        m_AdsRewardCoolTimeStartTime = Clock.RealTime;
        m_Day = GameUtil.ServerNowTime.Date;
    }

    /// <summary>Seconds until the next ad may be watched or, after the last one, until the next ladder of rewards.</summary>
    public float GetAdsRewardCoolTime()
    {
        int length = m_AdsViewCoolTimeSec > 0 ? m_AdsViewCoolTimeSec : m_AdsRewardCoolTimeSec;
        return (float)Math.Max(0, length - (Clock.RealTime - m_AdsRewardCoolTimeStartTime));
    }

    public bool IsCoolTime() => m_AdsRewardViewCount >= SI_ADS_REWARD_DATA.Steps;

    /// <summary>
    /// Whether a new ladder of rewards is due: the cool-down after the current ladder's last ad is over, or a new day has begun.
    /// </summary>
    public bool CheckCoolTimeEnd() => (IsCoolTime() && GetAdsRewardCoolTime() < 1) || GameUtil.ServerNowTime.Date != m_Day;

    /// <summary>Whether the pause of 25 seconds after the program's start or <see cref="EndView"/> is over.</summary>
    public bool IsViewNextAds() => Clock.RealTime - m_NextAdsCoolTime > NextAdsWaitTime;

    /// <summary>The reward for the next ad; none if no ladder of rewards is known, or all its steps are used.</summary>
    public (REWARD_TYPE Kind, uint Value) NextReward() =>
        KOV.TBL.Get<SI2AdsTBL>().FindDate(m_AdsRewardUID) is { } row && m_AdsRewardViewCount < SI_ADS_REWARD_DATA.Steps
            ? (row.m_RewardType[m_AdsRewardViewCount], row.m_RewardValue[m_AdsRewardViewCount])
            : default;

    /// <summary>Starts the pause before the next ad. No screen calls it, as the server's cool-down is longer.</summary>
    public void EndView() => m_NextAdsCoolTime = Clock.RealTime;

    public void _REQ_ADS_REWARD_LIST(LayoutOwner? asker, TextId refusal, Action onListed) => NetworkClient.Ask<A_ADS_REWARD_LIST>(
        asker, new R_ADS_REWARD_LIST(),
        answer =>
        {
            SetLadder(answer.Ladder);
            onListed();
        },
        onRefused: null, (Result.AnyOther, refusal));

    /// <summary>Claims an ad's reward from the server.</summary>
    public void _REQ_ADS_REWARD_REWARD(LayoutOwner asker, Action<A_ADS_REWARD_REWARD> onRewarded, Action<byte> onRefused) =>
        NetworkClient.Ask<A_ADS_REWARD_REWARD>(
            asker, new R_ADS_REWARD_REWARD(m_AdsRewardUID, m_AdsRewardViewCount),
            answer =>
            {
                SetLadder(answer.Ladder);
                KOV.NET_CLIENT.CountAchievement(E_ACHIEVEMENT_CONDITION_TYPE.E_A_VIEW_ADS, 1);
                onRewarded(answer);
            },
            onRefused, (Result.AnyOther, Texts.AdRewardFailed));
}
