/*
 * Keeps the strip's profile, money and tickets current by answering commands from other screens.
 * ExecuteUICommand refills m_ResourceUI, switches parts of the strip on or off, or plays a reward
 * clip through Celebrate. New tickets take a longer way: the purchase popup or the ad reward calls
 * ShowNewTickets, whose clip sends a click back to OnClick, and only then does RefreshMoney fill
 * in the numbers.
 */
using Command = Longball.Game.Ui.TPUI2_COMMAND;

namespace Longball.Game.Screens.Lobby;

/// <summary>The strip above the menus: the team, its money and its tickets. It is never the current screen.</summary>
[Screen(TPUI2_GROUP.eT2G_TOPBAR, "Jq_Sample/New/UIGroup_TopBar3", UiLayer.Upper)]
public sealed class TPUI2Group_Topbar : TPUI2Group
{
    /// <summary>The layout's clips, indexed by <see cref="Animationtype"/>.</summary>
    private static readonly string[] s_clips =
    [
        "Idle", "Coin", "Gem", "Ruby", "Get_RankBall", "Coin_Achievement", "Gem_Achievement", "Get_Stamina", "Gold_DailyEvent",
        "Gem_DailyEvent", "Ruby_DailyEvent", "Ruby_Gem_DailyEvent", "RankBall_DailyEvent", "Gold_NextPackage", "Gem_NextPackage",
        "Ruby_NextPackage", "RankBall_NextPakage",
    ];

    [At("Root")] private readonly TPU2_Resources m_ResourceUI = new();
    private readonly TPU2_StaminaBuyPopup m_StaminaBuyPopup;
    [At("Root/MoneyGroup")] private readonly ClipPlayer m_Ani_GetCoin = null!;

    /// <summary>
    /// Created here because a field initializer cannot refer to the instance method ShowNewTickets.
    /// </summary>
    public TPUI2Group_Topbar() => m_StaminaBuyPopup = new(ShowNewTickets);

    /// <summary>The animations for new money or tickets, by kind and source.</summary>
    public enum Animationtype
    {
        /// <summary>
        /// The order must match s_clips, as the value is used as an index: Get_Stamina is 7 and
        /// picks the eighth name. Insert or move a member in both places, or the wrong clip plays.
        /// </summary>
        Idle,
        Gold,
        Gem,
        Ruby,
        RankBall,
        Gold_Achievement,
        Gem_Achievement,
        Get_Stamina,
        Gold_DailyEvent,
        Gem_DailyEvent,
        Ruby_DailyEvent,
        Ruby_Gem_DailyEvent,
        Rankball_DailyEvent,
        Gold_NextPackage,
        Gem_NextPackage,
        Ruby_NextPackage,
        Rankball_NextPackage,
    }

    /// <summary>True even while hidden, so that tickets keep recharging.</summary>
    public override bool IsShow() => IsLoaded;

    public override void OnClick(BTC_TYPE2 iButton)
    {
        switch (iButton)
        {
            case BTC_TYPE2.eBTC_TOPBAR_BUY_TICKET: Open(m_StaminaBuyPopup); break;
            case BTC_TYPE2.eBTC_TIMELINE_STAMINA_BUY: RefreshMoney(); break;
        }
    }

    public override void ExecuteUICommand(Command eUICommand, int iParam = 0)
    {
        switch (eUICommand)
        {
            case Command.eTU2C_REFRESH_TOPBAR_MONEY: RefreshMoney(); break;
            case Command.eTU2C_REFRESH_TOPBAR_PROFILE: m_ResourceUI.FillProfile(); break;
            case Command.eTU2C_REFRESH_TOPBAR_ALL: m_ResourceUI.FillResource(); break;
            case Command.eTU2C_TOPBAR_ACTIVE: Root.SetActive(true); break;
            // Hides the content only. IsShow depends on IsLoaded, so it stays true.
            case Command.eTU2C_TOPBAR_DEACTIVE: Root.SetActive(false); break;
            case Command.eTU2C_TOPBAR_TICKET_BUY_ACTIVE: m_ResourceUI.SetActiveTicketBuy(true); break;
            case Command.eTU2C_TOPBAR_TICKET_BUY_DEACTIVE: m_ResourceUI.SetActiveTicketBuy(false); break;
            // Gold names its own coin sound; the gem and ticket clips take the default of
            // Celebrate.
            case Command.eTU2C_TOPBAR_GET_GOLD: Celebrate(Animationtype.Gold, AUDIO_CLIP.eff_reward_coin); break;
            case Command.eTU2C_TOPBAR_GET_GEM: Celebrate(Animationtype.Gem); break;
            case Command.eTU2C_TOPBAR_GET_GOLD_ACHIEVEMENT:
                Celebrate(Animationtype.Gold_Achievement, AUDIO_CLIP.eff_reward_coin);
                break;
            case Command.eTU2C_TOPBAR_GET_GEM_ACHIEVEMENT: Celebrate(Animationtype.Gem_Achievement); break;
            case Command.eTU2C_ADS_STAMINA_BUY: TakeFreeTickets(); break;
        }
    }

    /// <summary>Ends the animation that is still playing, and plays this one.</summary>
    public void PlayGetGoldAni(Animationtype type)
    {
        // Idle goes first so that a clip still running is cut off before the new one starts, even
        // when both are the same clip.
        m_Ani_GetCoin.Play(s_clips[(int)Animationtype.Idle]);
        m_Ani_GetCoin.Play(s_clips[(int)type]);
    }

    protected override void OnOpen() => m_ResourceUI.FillResource();

    private void RefreshMoney()
    {
        // Ends a running reward clip before the numbers change, so a refresh during a celebration
        // cuts it short.
        PlayGetGoldAni(Animationtype.Idle);
        m_ResourceUI.FillResourceMoney();
    }

    private void Celebrate(Animationtype clip, AUDIO_CLIP sound = AUDIO_CLIP.eff_reward_get)
    {
        PlayGetGoldAni(clip);
        SoundManager.Instance.PlayEffect(sound);
    }

    /// <summary>
    /// Success and failure part ways here: new tickets lead to OnFreeTicketsArrived, while an error
    /// only closes the popup, without animation or refresh.
    /// </summary>
    private void TakeFreeTickets() =>
        KOV.NET_CLIENT.REQ_STAMINA_ADS_REWARD_OPEN(this, OnFreeTicketsArrived, _ => m_StaminaBuyPopup.Close());

    private void OnFreeTicketsArrived()
    {
        // The answer arrives later, and the user may have closed the popup by then. The animation
        // plays either way.
        if (m_StaminaBuyPopup.GetActive())
        {
            m_StaminaBuyPopup.FillData();
        }

        ShowNewTickets();
    }

    /// <summary>Plays the animation for new tickets. An event in it refreshes the numbers.</summary>
    private void ShowNewTickets() => Celebrate(Animationtype.Get_Stamina);
}
