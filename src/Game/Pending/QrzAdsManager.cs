namespace Longball.Game.Account;

public class QrzAdsManager
{
}
