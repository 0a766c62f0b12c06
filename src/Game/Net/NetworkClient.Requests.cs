namespace Longball.Game.Net;

// Short requests that screens and managers share. The void methods make the player wait for the answer. The others return
// whether the request was sent.
public sealed partial class NetworkClient
{
    public const byte MailPageSize = 20;

    private const byte StaminaSlot = 8;
    private const int LongestCoupon = 20;
    private const int LongestBroadcast = 29;

    /// <summary>Sends the overall rating of the user's own player.</summary>
    public bool REQ_CLIENT_OVERRALL() =>
        KOV.PLAYERCARD_MANAGER.ACE_PLAYERCARD is { } ace && Send(new R_CLIENT_OVERALL(ace.CalcBatterOverall()));

    public bool REQ_LOGIN_SELECT_LIST() => Send(new R_LOGIN_SELECT_LIST());

    public void REQ_VXROAD_RANK_LIST(LayoutOwner? asker, Action<RankListBlock> onSuccess, Action<byte>? onRefused = null) =>
        Ask<A_VXROAD_RANK_LIST>(asker, new R_VXROAD_RANK_LIST(), answer => onSuccess(answer.List), onRefused);

    public void REQ_VSPLAY_RANK_LIST(LayoutOwner? asker, Action<RankListBlock> onSuccess, Action<byte>? onRefused = null) =>
        Ask<A_VSPLAY_RANK_LIST>(asker, new R_VSPLAY_RANK_LIST(), answer => onSuccess(answer.List), onRefused);

    public bool REQ_DAILY_REWARD_SELECT() => Send(new R_DAILY_REWARD_SELECT());

    /// <summary>Asks for the address of the versus server, to which the client then connects.</summary>
    public void REQ_BATTLE_SERVER_INFO(LayoutOwner? asker)
    {
        KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(true);
        Ask<A_BATTLE_SERVER_INFO>(
            asker, new R_BATTLE_SERVER_INFO(GameType: 0), ANS_BATTLE_SERVER_INFO,
            _ => KOV.UI_GLOBAL.SetActiveSceneLoadingAlpha(false),
            (1, Texts.NoBattleServer), (2, Texts.NoBattleServer), (3, Texts.NoBattleServer),
            (Result.AnyOther, Texts.BattleServerFailed));
    }

    public bool REQ_MAIL_LIST(byte page) => Send(new R_MAIL_LIST(page, MailPageSize));

    public bool REQ_MAIL_STATUS() => Send(default(R_MAIL_STATUS));

    /// <summary>Asks for a notice to everybody. The current server refuses this and writes its own notices.</summary>
    public bool REQ_BROAD_CAST(R_BROAD_CAST notice) =>
        Send(notice with { Message = Shorten(notice.Message, LongestBroadcast) });

    public void REQ_STAMINA_ADS_REWARD_OPEN(LayoutOwner? asker, Action onRefilled, Action<byte>? onRefused = null) =>
        Ask<A_STAMINA_ADS_OPEN>(
            asker, new R_STAMINA_ADS_OPEN(StaminaSlot), _ => onRefilled(), onRefused,
            (PackageResult.TooEarly, Texts.NotReadyYet), (Result.AnyOther, Texts.TicketsNotAdded));

    public void REQ_STAMINA_BUY(LayoutOwner? asker, Action onRefilled, Action<byte>? onRefused = null) =>
        Ask<A_STAMINA_BUY>(
            asker, new R_STAMINA_BUY(StaminaSlot), _ => onRefilled(), onRefused, (Result.AnyOther, Texts.TicketsNotAdded));

    /// <summary>The purchase is already in the account when <paramref name="onBought"/> is called.</summary>
    public void REQ_SHOP_BUY(LayoutOwner? asker, uint shopId, uint cardUid, Action onBought) =>
        Ask<object>(asker, new R_SHOP_BUY((int)shopId, (int)cardUid), _ => onBought(), onRefused: null, ShopRefusals);

    /// <summary>Older requests that buy an item or a player. The current server refuses them.</summary>
    public bool REQ_ITEM_BUY(uint itemId, uint cardUid) => Send(new R_ITEM_BUY((int)itemId, (int)cardUid));

    public bool REQ_PLAYERCARD_BUY(uint playerId) => Send(new R_PLAYERCARD_BUY((int)playerId));

    /// <summary>Creates the user's own player separately from the team, for a server that requires it.</summary>
    public bool _REQ_TEAM_CREATE_ACE_PLAYER(uint aceCardUID, PlayerCostumeData look) =>
        Send(new R_TEAM_CREATE_ACE_PLAYER((int)aceCardUID, look.ToBlock()));

    public bool _REQ_CHECK_DAILYREWARD() => Send(default(E_CHECK_ATTENDANCE));

    public void REQ_CUPON_USE(int id, int count, string coupon, Action? refused) => Ask<A_CUPON_USE>(
        asker: null, new R_CUPON_USE(id, count, Shorten(coupon, LongestCoupon)),
        _ => Popup.ShowPopup(Texts.CouponPaid), onRefused: _ => refused?.Invoke(),
        (CouponResult.Used, Texts.CouponUsed), (Result.AnyOther, Texts.CouponRefused));

    public bool NOTIFY_CLIENT_LOG(int logType, int value0, int value1, int value2) =>
        Send(new N_CLIENT_LOG(logType, value0, value1, value2));

    public bool NOTIFY_ACHIEVEMENT_ADDCOUNT(uint achievementUid, int count) =>
        achievementUid != 0 && Send(new N_ACHIEVEMENT_ADDCOUNT((int)achievementUid, count));

    public bool NOTIFY_ACHIEVEMENT_ADDCOUNT_TO_BSERVER(uint achievementUid, byte count) =>
        achievementUid != 0 && Send(new N_BSERVER_ACHIEVEMENT_ADDCOUNT((int)achievementUid, count));

    public bool REQ_STATISTICS_SELECT() => Send(default(R_STATISTICS_SELECT));

    /// <summary>Sends only while the client is connected to a game or battle server.</summary>
    public bool NOTIFY_STATISTICS_INSERT(byte type, int value) =>
        m_eServerType is ESERVER_TYPE.eST_GAME_CHANNEL or ESERVER_TYPE.eST_BATTLE_CHANNEL
        && Send(new N_STATISTICS_INSERT(new(type, value)));

    public bool _REQ_TUTORIAL_UPDATE(byte tutorialStep) => Send(new R_TUTORIAL_UPDATE(tutorialStep));

    public bool NOTIFY_GAMEACCOUNT_MISMATCH_LEVEL() => Send(default(N_GAMEACCOUNT_MISMATCH_LEVEL));

    private static string Shorten(string text, int most) => text[..Math.Min(text.Length, most)];
}
