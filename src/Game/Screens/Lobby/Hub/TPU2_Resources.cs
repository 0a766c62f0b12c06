/*
 * Shows the account's balances, tickets and team profile, and keeps the amounts current by itself.
 * Each update compares the account with a snapshot of what was last shown and refills on a
 * difference, so code that changes a balance need not call this class. While tickets are not full,
 * a one-second timer also recounts them and redraws the countdown.
 */
namespace Longball.Game.Screens.Lobby;

/// <summary>The top bar's contents. A timer adds recharged tickets without waiting for the server.</summary>
public sealed class TPU2_Resources : TPUIObject
{
    private readonly Interval m_StartTimer = new(1);
    [At("MoneyGroup/GoldGroup/Text")] private readonly Text m_Point = null!;
    [At("MoneyGroup/CashGroup/Text")] private readonly Text m_Cash = null!;
    [At("MoneyGroup/RubyGroup/Text")] private readonly Text m_Ruby = null!;
    [At("MoneyGroup/RankBallGroup/Text")] private readonly Text m_RankBall = null!;
    [At("MoneyGroup/TicketGroup/Count")] private readonly Text m_PlayTicket = null!;
    [At("MoneyGroup/TicketGroup/Time")] private readonly Text m_TicketTime = null!;
    [At("MoneyGroup/TicketGroup/Full")] private readonly SceneObject m_TicketsFull = null!;
    [At("MoneyGroup/TicketGroup/BuyImg")] private readonly SceneObject m_BuyTicket = null!;
    [At("MyTeam/Text_Name")] private readonly Text m_TeamName = null!;
    [At("MyTeam/Grade")] private readonly Image m_Level = null!;
    [At("MyTeam/PlayerProfile")] private readonly HPlayerProfile m_PlayerProfile = null!;
    [At("MoneyGroup")] private readonly ClipPlayer m_Coins = null!;
    /// <summary>
    /// The balances last written to the texts, in the order of Balances. OnUpdate compares the two
    /// to notice changes made anywhere in the account.
    /// </summary>
    private (uint, uint, uint, uint, uint) m_Shown;

    private static SD_GAME_ACCOUNT_INFO Account => KOV.ACCOUNT.m_AccountInfo;

    private static (uint, uint, uint, uint, uint) Balances =>
        (Account.GOLD, Account.CASH, Account.m_Ruby, Account.m_RB, Account.PLAY_TICKET);

    public void FillResource()
    {
        FillResourceMoney();
        FillProfile();
    }

    public void FillResourceMoney()
    {
        // The snapshot is taken before FillTickets recounts, so a ticket added there shows up as a
        // difference at the next update.
        m_Shown = Balances;
        m_Point.Value = Account.GOLD.Grouped();
        m_Cash.Value = Account.CASH.Grouped();
        m_Ruby.Value = Account.m_Ruby.Grouped();
        m_RankBall.Value = Account.m_RB.Grouped();
        FillTickets();
    }

    public void FillProfile()
    {
        m_TeamName.Value = Account.m_TeamName;
        // Without an ace card the portrait and emblem stay as they were; only the team name
        // changes.
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            m_PlayerProfile.Initialize(ace);
            m_Level.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, $"emblem{ace.m_CurrentLevel}s");
        }
    }

    public void SetActiveTicketBuy(bool bActive) => m_BuyTicket.SetActive(bActive);

    protected override void OnUpdate()
    {
        // The timer is not polled while tickets are full, as there is no countdown to redraw.
        if (!Account.IsFullTicket() && m_StartTimer.Tick(out _))
        {
            FillTickets();
        }

        // New amounts are held back while the coin clip plays and appear once it has ended.
        if (!m_Coins.IsPlaying && m_Shown != Balances)
        {
            FillResourceMoney();
        }
    }

    protected override void OnBind() => m_StartTimer.Restart();

    private void FillTickets()
    {
        // Recounting comes first, since the remaining time, the full state and the count below all
        // read its result.
        Account.CountTicketTime();
        int left = (int)(SharedRules.TicketRechargeSeconds - Account.PLAY_TICKET_RECHARGE_SEC);
        m_TicketsFull.SetActive(Account.IsFullTicket());
        m_TicketTime.SetActive(!Account.IsFullTicket());
        m_PlayTicket.Value = $"{Account.PLAY_TICKET}";
        // Minutes and seconds have two digits each: 125 seconds left gives "02 : 05".
        m_TicketTime.Value = $"{left / 60:D2} : {left % 60:D2}";
    }
}
