namespace Longball.Game.Account;

public class AdsManager
{
    public int m_AdsRewardCoolTimeSec, m_AdsViewCoolTimeSec;
    public byte m_AdsRewardUID, m_AdsRewardViewCount;
    public void SetStartTime() { }
    public bool CheckCoolTimeEnd() => false;
    public void Initialize() { }
}
