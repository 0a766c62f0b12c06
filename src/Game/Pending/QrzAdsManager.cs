namespace Longball.Game.Account;

public class QrzAdsManager
{
    public AdsManager m_ADSManager = new();
    public void Init(bool bService) { }
}
