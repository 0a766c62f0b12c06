namespace Longball.Game.Net;

// The one-line requests that screens and managers share. Each answers whether it went out.
public sealed partial class NetworkClient
{
    public const byte MailPageSize = 20;

    private const byte StaminaSlot = 8;
    private const int LongestCoupon = 20;

    public bool REQ_LOGIN_SELECT_LIST() => Send(new R_LOGIN_SELECT_LIST());

    public bool REQ_VXROAD_RANK_LIST() => Send(new R_VXROAD_RANK_LIST());

    public bool REQ_VSPLAY_RANK_LIST() => Send(new R_VSPLAY_RANK_LIST());

    public bool REQ_DAILY_REWARD_SELECT() => Send(new R_DAILY_REWARD_SELECT());

    public bool REQ_BATTLE_SERVER_INFO(int gameType) => Send(new R_BATTLE_SERVER_INFO(gameType));

    public bool REQ_MAIL_LIST(byte page) => Send(new R_MAIL_LIST(page, MailPageSize));

    public bool REQ_STAMINA_ADS_REWARD_OPEN() => Send(new R_STAMINA_ADS_OPEN(StaminaSlot));

    public bool REQ_STAMINA_BUY() => Send(new R_STAMINA_BUY(StaminaSlot));

    public bool REQ_SHOP_PRODUCT_BUY(uint shopId) => Send(new R_SHOP_PRODUCT_BUY((int)shopId));

    public bool REQ_SHOP_BUY(uint shopId, uint cardUid) => Send(new R_SHOP_BUY((int)shopId, (int)cardUid));

    public bool REQ_CUPON_USE(int id, int count, string coupon) =>
        Send(new R_CUPON_USE(id, count, coupon[..Math.Min(coupon.Length, LongestCoupon)]));

    public bool NOTIFY_CLIENT_LOG(int logType, int value0, int value1, int value2) =>
        Send(new N_CLIENT_LOG(logType, value0, value1, value2));

    public bool NOTIFY_ACHIEVEMENT_ADDCOUNT(uint achievementUid, int count) =>
        achievementUid != 0 && Send(new N_ACHIEVEMENT_ADDCOUNT((int)achievementUid, count));
}
