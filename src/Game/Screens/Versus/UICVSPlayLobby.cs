namespace Longball.Game.Screens.Versus;

/// <summary>What the versus lobby shows.</summary>
public enum E_LOBBY_STATUS
{
    /// <summary>The user's team alone.</summary>
    eLS_INITIALIZE,

    /// <summary>Both teams, before the game.</summary>
    eLS_VS_JOIN,

    /// <summary>Both teams, and what the game has brought.</summary>
    eLS_GAME_END,
}

/// <summary>Everything in the versus lobby that lies over its stage.</summary>
public sealed class UICVSPlayLobby : Component
{
    private const float RollTime = 2;

    public SceneObject m_CancelButton = null!, m_RematchButton = null!, m_ExitButton = null!, m_SearchButton = null!;

    /// <summary>On the buttons for another game, which costs as much as the first.</summary>
    public EntryPrice[] m_Prices = [];

    /// <summary>Why a button is missing after a game.</summary>
    public Text m_Note = null!;
    public UICVSPlayTeamInfo m_MyTeamInfo = null!, m_VSTeamInfo = null!;
    public Image m_ChanelEmblem = null!;

    /// <summary>Stand between the two teams until the game begins.</summary>
    public SceneObject m_VSGroup = null!;

    /// <summary>Stands in the other team's place during the search.</summary>
    public SceneObject m_LoadingGroup = null!;

    /// <summary>Stands there once that team has gone after a game.</summary>
    public SceneObject m_GoneGroup = null!;

    /// <summary>What the winner gets. It goes once it has been paid out.</summary>
    public ClipPlayer m_RewardClips = null!;

    public CountRollingText m_RewardText = null!;
    public UICTimerGroup m_TimerGroup = null!;

    /// <summary>The way out that shows just now. Once the entry is paid there is none.</summary>
    public BTC_TYPE2 BackButton => m_CancelButton.ActiveSelf ? BTC_TYPE2.eBTC_VSPLAY_LOBBY_2_CHANEL
        : m_ExitButton.ActiveSelf ? BTC_TYPE2.eBTC_VSPLAY_LOBBY_EXIT
        : BTC_TYPE2.eBTC_NONE;

    private static HVSPlayManager Versus => KOV.VSPLAY;

    private static SIQuickMatchData? League => Versus.SELECTED_MATCH_DATA;

    public void SetLobbyStatus(E_LOBBY_STATUS status)
    {
        m_CancelButton.SetActive(status == E_LOBBY_STATUS.eLS_INITIALIZE);
        m_ExitButton.SetActive(status == E_LOBBY_STATUS.eLS_GAME_END);
        m_VSTeamInfo.Owner.SetActive(status != E_LOBBY_STATUS.eLS_INITIALIZE);
        m_VSGroup.SetActive(status == E_LOBBY_STATUS.eLS_VS_JOIN);
        m_TimerGroup.Owner.SetActive(status == E_LOBBY_STATUS.eLS_VS_JOIN);
        m_LoadingGroup.SetActive(false);
        m_GoneGroup.SetActive(false);
        switch (status)
        {
            case E_LOBBY_STATUS.eLS_INITIALIZE: Initialize(); break;
            case E_LOBBY_STATUS.eLS_VS_JOIN: ShowMeeting(); break;
            case E_LOBBY_STATUS.eLS_GAME_END: ShowGameEnd(); break;
        }
    }

    /// <summary>The search has begun.</summary>
    public void SetSearching()
    {
        m_LoadingGroup.SetActive(true);
        OfferReward();
    }

    /// <summary>The other team has gone.</summary>
    public void HideOpponent()
    {
        m_VSTeamInfo.Owner.SetActive(false);
        m_GoneGroup.SetActive(m_ExitButton.ActiveSelf);
        m_VSTeamInfo.SetActiveRematch(false);
        m_MyTeamInfo.SetActiveRematch(false);
        m_RematchButton.SetActive(false);
    }

    public void FillChanelData()
    {
        if (League is { } league)
        {
            m_ChanelEmblem.Sprite = KOV.SPR_MANAGER.GetSprite(SPRITE_PACK.eSP_Q7_FIXED2_A, league.m_EmblemName);
            m_RewardText.SetValue(league.m_RewardGold_Win);
            Array.ForEach(m_Prices, price => price.Show(league));
        }
    }

    private void Initialize()
    {
        m_RewardClips.Owner.SetActive(false);
        m_SearchButton.SetActive(false);
        m_Note.SetActive(false);
        HideOpponent();
        m_MyTeamInfo.SetActiveResult(false);
        m_VSTeamInfo.SetActiveResult(false);
        FillChanelData();
    }

    /// <summary>Who joins another's search has not seen yet what is at stake.</summary>
    private void ShowMeeting()
    {
        m_VSTeamInfo.SetActiveResult(false);
        if (!m_RewardClips.Owner.ActiveSelf)
        {
            OfferReward();
        }
    }

    private void OfferReward()
    {
        m_RewardClips.Owner.SetActive(true);
        m_RewardClips.Play("Offered");
    }

    private void ShowGameEnd()
    {
        if (League is not { } league)
        {
            return;
        }

        bool canPlayOn = HVSPlayManager.CanPay(league);
        m_SearchButton.SetActive(canPlayOn);
        m_RematchButton.SetActive(
            canPlayOn && Versus.BATTLE_TYPE == VSPLAY_BATTLE_TYPE.eVBT_VSPLAY_QUICK_AI && Versus.AI.REMATCH_COUNT == 0);
        ShowNote(league, canPlayOn);
        m_RewardClips.Owner.SetActive(!Versus.IsUnpaid);
        if (!Versus.IsUnpaid)
        {
            m_RewardClips.Play("Paid");
            m_RewardText.Set(league.m_RewardGold_Win, 0, RollTime, CountRollingText.E_DIRECTION.eD_DOWN);
        }

        ShowResult(m_MyTeamInfo, Versus.RESULT, Versus.TrophyChange.Mine, isPaid: !Versus.IsUnpaid);
        ShowResult(
            m_VSTeamInfo, HVSPlayManager.Opposite(Versus.RESULT), Versus.TrophyChange.Theirs,
            isPaid: !Versus.IsUnpaid && !Versus.HasRivalLeft);

        void ShowResult(UICVSPlayTeamInfo team, GAME_RESULT_TYPE result, int trophyChange, bool isPaid) =>
            team.FillResult(result, isPaid ? league.RewardFor(result).Gold : 0, trophyChange);
    }

    /// <summary>What another game lacks, or how two people meet again: only the computer agrees on a rematch.</summary>
    private void ShowNote(SIQuickMatchData league, bool canPlayOn)
    {
        bool canMeetAgain = Versus is { BATTLE_TYPE: VSPLAY_BATTLE_TYPE.eVBT_VSPLAY_QUICK, HasRivalLeft: false };
        m_Note.SetActive(!canPlayOn || canMeetAgain);
        m_Note.Value = canPlayOn ? Texts.MeetAgain
            : GameUtil.CheckTicket(league.m_btCostTicket) ? Texts.NeedGold
            : Texts.NoTickets;
    }
}
