namespace Longball.Game.Screens.Lobby;

/// <summary>The top bar's numbers, and the only clock that brings tickets back between two answers of the server.</summary>
public sealed class TPU2_Resources : TPUIObject
{
    private readonly Interval m_StartTimer = new(1);
    private Text m_Point = null!;
    private Text m_Cash = null!;
    private Text m_Ruby = null!;
    private Text m_RankBall = null!;
    private Text m_PlayTicket = null!;
    private Text m_TicketTime = null!;
    private SceneObject m_TicketsFull = null!;
    private SceneObject m_BuyTicket = null!;
    private Text m_TeamName = null!;
    private Image m_Level = null!;
    private HPlayerProfile m_PlayerProfile = null!;
    private ClipPlayer m_Coins = null!;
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
        if (KOV.PLAYERCARD_MANAGER.GetAcePlayerCard() is { } ace)
        {
            m_PlayerProfile.Initialize(ace);
            m_Level.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, $"emblem{ace.m_CurrentLevel}s");
        }
    }

    public void SetActiveTicketBuy(bool bActive) => m_BuyTicket.SetActive(bActive);

    protected override void OnUpdate()
    {
        if (!Account.IsFullTicket() && m_StartTimer.Tick(out _))
        {
            FillTickets();
        }

        if (!m_Coins.IsPlaying && m_Shown != Balances)
        {
            FillResourceMoney();
        }
    }

    protected override void OnBind()
    {
        Bind(out m_Coins, "MoneyGroup");
        Bind(out m_Point, "MoneyGroup/GoldGroup/Text");
        Bind(out m_Cash, "MoneyGroup/CashGroup/Text");
        Bind(out m_Ruby, "MoneyGroup/RubyGroup/Text");
        Bind(out m_RankBall, "MoneyGroup/RankBallGroup/Text");
        Bind(out m_PlayTicket, "MoneyGroup/TicketGroup/Count");
        Bind(out m_TicketTime, "MoneyGroup/TicketGroup/Time");
        Bind(out m_TicketsFull, "MoneyGroup/TicketGroup/Full");
        Bind(out m_BuyTicket, "MoneyGroup/TicketGroup/BuyImg");
        Bind(out m_TeamName, "MyTeam/Text_Name");
        Bind(out m_Level, "MyTeam/Grade");
        Bind(out m_PlayerProfile, "MyTeam/PlayerProfile");
        m_StartTimer.Restart();
    }

    private void FillTickets()
    {
        Account.CountTicketTime();
        int left = (int)(SharedRules.TicketRechargeSeconds - Account.PLAY_TICKET_RECHARGE_SEC);
        m_TicketsFull.SetActive(Account.IsFullTicket());
        m_TicketTime.SetActive(!Account.IsFullTicket());
        m_PlayTicket.Value = $"{Account.PLAY_TICKET}";
        m_TicketTime.Value = $"{left / 60:D2} : {left % 60:D2}";
    }
}
